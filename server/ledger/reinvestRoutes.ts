import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { reinvest } from './reinvest';

/** The lobby's client reads an ended session from the HTTP status. */
const SESSION_ENDED = 401;

export const reinvestRoutes: Feature = (world, app) => {
  app.post('/bfm/api/vevo/reinvest', readJson, requireSession(world, SESSION_ENDED), (request, response) => {
    const [, battleId] = /^CG_(\d+)$/.exec(String(request.body?.tId)) ?? [];
    if (battleId && reinvest(world.ledger, response.locals.userId, battleId)) succeed(response, { done: true });
    else refuse(response, { code: 400, message: 'These winnings are no longer there.' });
  });
};
