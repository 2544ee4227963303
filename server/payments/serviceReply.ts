import type { Response } from 'express';

/**
 * Responses of the payment service. The platform wraps them in its own envelope, so the service's own status and result
 * are inside `data`. `headers` says which kind of wallet the player has (`userSwitches.ts`).
 */
export const sendResult = (response: Response, result: unknown) =>
  response.json({
    status: { success: true },
    data: { status: {}, data: result },
    headers: response.locals.headers,
  });

/** `statusCode` is the service's own code for the kind of refusal. */
export const sendRefusal = (response: Response, errorMessage: string, statusCode?: number) =>
  response.json({
    status: { success: false, errors: [{ code: 400, message: errorMessage }] },
    data: { status: { errorMessage, statusCode }, data: null },
    headers: response.locals.headers,
  });
