import type { Response } from 'express';

/** The payment service answers through the platform: its own status and result stand in the reply's `data`. */
export const serve = (response: Response, result: unknown) =>
  response.json({
    status: { success: true },
    data: { status: {}, data: result },
    headers: response.locals.headers,
  });

export const serveRefusal = (response: Response, errorMessage: string, statusCode?: number) =>
  response.json({
    status: { success: false, errors: [{ code: 400, message: errorMessage }] },
    data: { status: { errorMessage, statusCode }, data: null },
    headers: response.locals.headers,
  });
