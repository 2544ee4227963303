import type { Feature } from '../Feature';
import { refuse } from '../http/envelope';
import { giveWelcomeBonus } from '../ledger/welcomeMoney';
import { sidOf } from './sessions';

const UPDATE_NEEDED = 412;

/** What any reply may carry for a user: which wallet to show, or that the app must be updated. */
export const userSwitches: Feature = (world, app) => {
  const updates = new Map<number, string>();

  world.control.on('setUser', ({ userId, forcedUpdate, ...changes }) => {
    const account = world.accounts.find(userId);
    if (!account) return { error: `No user ${userId}` };
    Object.assign(account, changes);
    world.ledger.moveRewards(userId);
    if (changes.walletSwitch === false) giveWelcomeBonus(world.ledger, userId);
    // These two are derived from documents, which other screens show.
    if (changes.kycStatusCode !== undefined) world.identity.pretendKyc(userId, changes.kycStatusCode);
    if (changes.addressState !== undefined) world.identity.pretendAddress(userId, changes.addressState);
    if (forcedUpdate) updates.set(userId, forcedUpdate);
    if (forcedUpdate === null) updates.delete(userId);
    return account;
  });

  app.use(['/api', '/bfm'], (request, response, next) => {
    const userId = world.sessions.userOf(sidOf(request));
    if (userId === undefined) return next();
    response.locals.headers = { walletSwitch: world.accounts.find(userId)?.walletSwitch };
    const message = updates.get(userId);
    // A player who could not leave a search would be charged for the match it finds.
    const isLeaving = request.path === '/casual/v3/battleLeave';
    if (message && !isLeaving) refuse(response, { code: UPDATE_NEEDED, message, data: { message } });
    else next();
  });
};
