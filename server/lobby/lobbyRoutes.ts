/*
 * Serves three routes that need a session; without one, requireSession is told to answer 401. The
 * two POST routes read a binary body, decode it into a record, and stop with a failure envelope if
 * that gives nothing. They then combine the caller's session and account with the world's
 * templates to decide which battles to return. The tips are a fixed list sent as plain JSON.
 */
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { requireSession } from '../http/envelope';
import { decodeRecord, failWith, readBinary, succeedWith } from '../http/restEnvelope';
import { offersFor } from './offers';
import { tileFor } from './tiles';

const INVALID_REQUEST = 'Something went wrong. Please try again.';

const TIPS = [
  'A pawn on a star cannot be captured.',
  'A six gives you another turn, and so do a capture and a pawn that comes home.',
  'A captured pawn loses all its points: bring the farthest ones to safety first.',
  'Two of your pawns on one cell protect each other.',
  'Every step counts a point. Keep an eye on the clock, and on the score.',
];

/** Returns the lobby's battles, the offers after a match or a search, and the tips that are shown during a search. */
export const lobbyRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world, 401);

  app.post('/api/allgames/v2/gamedetails', signedIn, readBinary, (request, response) => {
    const record = decodeRecord(request, 'GameSelectRequest');
    if (!record) return void failWith(response, INVALID_REQUEST);
    const { userId } = response.locals;
    const isFreeApp = world.sessions.isFreeApp(sidOf(request));
    // Without an account record both flags are undefined, so test battles stay hidden and paid
    // battles with credit prizes are left out.
    const { seesTestBattles, walletSwitch } = world.accounts.find(userId) ?? {};
    const offered = world.templates.all().filter(({ fee, paysCredits, isForTests }) => {
      if (isForTests && !seesTestBattles) return false;
      // The classic wallet gets credits as a bonus, which can't be withdrawn.
      const paysBonus = paysCredits && !walletSwitch;
      // Free battles pass whatever they pay. With a fee of 10, a battle is dropped for the free
      // app, and also for a player without walletSwitch if it pays credits.
      return fee === 0 || !(isFreeApp || paysBonus);
    });
    // The request's own fields are echoed first, so the list built here replaces one that the
    // request may carry.
    succeedWith(response, 'GameSelectResponse', {
      ...record,
      battleTileList: offered.map((template) => tileFor(world, template, userId)),
    });
  });

  app.post('/api/v1/battleUpsell', signedIn, readBinary, (request, response) => {
    const record = decodeRecord(request, 'UpsellRequest');
    if (!record) return void failWith(response, INVALID_REQUEST);
    const isFreeApp = world.sessions.isFreeApp(sidOf(request));
    succeedWith(response, 'UpsellResponse', offersFor(world, response.locals.userId, record, isFreeApp));
  });

  app.get('/api/gamehint', signedIn, (_request, response) => void response.json(TIPS));
};
