import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { reinvest } from './reinvest';

const SESSION_ENDED = 401;

/** Moves the prize of a battle from the winnings into the game balance, as the app offers after the match. */
export const reinvestRoutes: Feature = (world, app) => {
  app.post('/bfm/api/vevo/reinvest', readJson, requireSession(world, SESSION_ENDED), (request, response) => {
    const { userId } = response.locals;
    // The app names the prize of battle 812 "CG_812".
    const [, battleId] = /^CG_(\d+)$/.exec(String(request.body?.tId)) ?? [];
    // The winnings must not change while the year-end tax is deducted from them.
    const isBlockedForTax = world.taxes.isBlocked(userId);
    if (battleId && !isBlockedForTax && reinvest(world.ledger, userId, battleId)) succeed(response, { done: true });
    else refuse(response, { code: 400, message: 'These winnings cannot be moved.' });
  });
};
