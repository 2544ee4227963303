import type { Feature } from '../Feature';
import { refuse } from '../http/envelope';
import { giveWelcomeBonus } from '../ledger/welcomeMoney';
import { sidOf } from './sessions';

const UPDATE_NEEDED = 412;

/** Adds the player's kind of wallet to every response, and refuses all requests if their app must be updated. */
export const userSwitches: Feature = (world, app) => {
  const updateMessages = new Map<number, string>();

  world.control.on('setUser', ({ userId, forcedUpdate, ...changes }) => {
    const account = world.accounts.find(userId);
    if (!account) return { error: `No user ${userId}` };
    Object.assign(account, changes);
    world.ledger.moveRewards(userId);
    if (changes.walletSwitch === false) giveWelcomeBonus(world.ledger, userId);
    // These two follow from documents, which the app shows as well, so create matching ones.
    if (changes.kycStatusCode !== undefined) world.identity.pretendKyc(userId, changes.kycStatusCode);
    if (changes.addressState !== undefined) world.identity.pretendAddress(userId, changes.addressState);
    if (forcedUpdate) updateMessages.set(userId, forcedUpdate);
    if (forcedUpdate === null) updateMessages.delete(userId);
    return account;
  });

  app.use(['/api', '/bfm'], (request, response, next) => {
    const userId = world.sessions.userOf(sidOf(request));
    if (userId === undefined) return next();
    // `succeed` and `refuse` add this to their responses.
    response.locals.headers = { walletSwitch: world.accounts.find(userId)?.walletSwitch };
    const message = updateMessages.get(userId);
    // Still let players leave a search, or they would be charged for the match that it finds.
    const isLeavingSearch = request.path === '/casual/v3/battleLeave';
    if (message && !isLeavingSearch) refuse(response, { code: UPDATE_NEEDED, message, data: { message } });
    else next();
  });
};
