import express, { type RequestHandler, type Response } from 'express';
import { sidOf } from '../accounts/sessions';
import type { World } from '../world';

/** The platform's response: {status: {success, errors}, data, headers}. The headers are settings for the user. */
export const succeed = (response: Response, data: unknown = {}) =>
  response.json({ status: { success: true, errors: [] }, data, headers: response.locals.headers });

interface Refusal {
  code: number;
  message: string;
  data?: unknown;
}

export const refuse = (response: Response, refusal: Refusal, httpStatus = 200) =>
  response
    .status(httpStatus)
    .json({ status: { success: false, errors: [refusal] }, data: null, headers: response.locals.headers });

export const readJson = express.json({ limit: '1mb' });

/** Rejects requests without a session. Handlers find the user's id in `response.locals.userId`. */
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
