import express, { type RequestHandler, type Response } from 'express';
import { sidOf } from '../accounts/sessions';
import type { World } from '../world';

/** Sends the envelope that most calls expect. `headers` has the player's kind of wallet (`userSwitches.ts`). */
export const succeed = (response: Response, data: unknown = {}) =>
  response.json({ status: { success: true, errors: [] }, data, headers: response.locals.headers });

interface Refusal {
  code: number;
  message: string;
  data?: unknown;
}

/**
 * Sends a refusal in the same envelope. Its HTTP status is usually 200: the app reads the reason from `errors`. Some
 * codes are reserved: 401 signs the user out, and 412 demands an update of the app. With 408, 429, 440 or 500 to 599,
 * the app doesn't know whether a call about money was refused.
 */
export const refuse = (response: Response, refusal: Refusal, httpStatus = 200) =>
  response
    .status(httpStatus)
    .json({ status: { success: false, errors: [refusal] }, data: null, headers: response.locals.headers });

export const readJson = express.json({ limit: '1mb' });

/**
 * Rejects requests without a session. Handlers find the user's id in `response.locals.userId`. Also stores the app's
 * edition with the session, for sockets, which don't send it.
 */
export const requireSession =
  (world: World, httpStatus = 200): RequestHandler =>
  (request, response, next) => {
    const userId = world.sessions.userOf(sidOf(request));
    if (userId === undefined) {
      refuse(response, { code: 401, message: 'Session got expired' }, httpStatus);
      return;
    }
    const appType = request.get('App-Type');
    if (appType) world.sessions.setAppType(String(sidOf(request)), appType);
    response.locals.userId = userId;
    next();
  };
