/*
 * Confirms a problem report if the required fields are filled in, and refuses it otherwise.
 */
import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';

const REQUIRED = ['id', 'idType', 'gamename', 'mail', 'description'];

/** Accepts players' reports about problems in a game, and stores nothing. */
export const issueRoutes: Feature = (world, app) => {
  app.post('/api/rab/reportIssue', readJson, requireSession(world), ({ body }, response) => {
    // An empty text or 0 counts as missing, and without a body all fields are missing.
    if (REQUIRED.some((field) => !body?.[field])) {
      return void refuse(response, { code: 400, message: 'Please fill in your mail address and the issue.' });
    }
    succeed(response);
  });
};
