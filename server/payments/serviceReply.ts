import type { Response } from 'express';

/** The payment service's own status and result are inside the envelope's `data`. `userSwitches.ts` sets `headers`. */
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
