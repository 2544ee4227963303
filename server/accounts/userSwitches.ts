import type { Feature } from '../Feature';
import { refuse } from '../http/envelope';
import { giveWelcomeBonus } from '../ledger/welcomeMoney';
import { sidOf } from './sessions';

const UPDATE_NEEDED = 412;

/** What the server may say to a user in any reply: which wallet to show, and that the app is too old. */
export const userSwitches: Feature = (world, app) => {
  const updates = new Map<number, string>();

  world.control.on('setUser', ({ userId, forcedUpdate, ...facts }) => {
    const account = world.accounts.find(userId);
    if (!account) return { error: `No user ${userId}` };
    Object.assign(account, facts);
    world.ledger.moveRewards(userId);
    if (facts.walletSwitch === false) giveWelcomeBonus(world.ledger, userId);
    // These follow from papers, which other screens show.
    if (facts.kycStatusCode !== undefined) world.identity.pretendKyc(userId, facts.kycStatusCode);
    if (facts.addressState !== undefined) world.identity.pretendAddress(userId, facts.addressState);
    if (forcedUpdate) updates.set(userId, forcedUpdate);
    if (forcedUpdate === null) updates.delete(userId);
    return account;
  });

  app.use(['/api', '/bfm'], (request, response, next) => {
    const userId = world.sessions.userOf(sidOf(request));
    if (userId === undefined) return next();
    response.locals.headers = { walletSwitch: world.accounts.find(userId)?.walletSwitch };
    const message = updates.get(userId);
    // Whoever could not leave a search would pay for its match.
    const isLeaving = request.path === '/casual/v3/battleLeave';
    if (message && !isLeaving) refuse(response, { code: UPDATE_NEEDED, message, data: { message } });
    else next();
  });
};
