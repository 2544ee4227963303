import type { Response } from 'express';
import type { Feature } from '../Feature';
import { refuse, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { inPaise } from '../ledger/ledger';
import { BATTLE_ENTRY } from '../ledger/reasons';
import { journeyRecords } from './journeyRecords';

const DAY_MS = 86_400_000;
const FRIEND_MOBILE_BASE = 8_100_000_001;

/** The referral service: what players earn by inviting friends, and by having been invited. */
export const journeyRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world);
  const { accounts, finishedGames, journeys, ledger, referrals } = world;
  /** The app expects this service's records one level deeper than others, in `data.data`. */
  const serve = (response: Response, data: unknown) => succeed(response, { data });

  // The app ends all URLs of this service with "/1".
  app.get('/api/referral/summary/1', signedIn, (request, response) => {
    serve(response, journeyRecords(world, response.locals.userId, originOf(request)).summary());
  });
  app.get('/api/referral/activities/1', signedIn, (request, response) => {
    serve(response, journeyRecords(world, response.locals.userId, originOf(request)).activities());
  });
  app.get('/api/referral/activities/:id/1', signedIn, (request, response) => {
    const records = journeyRecords(world, response.locals.userId, originOf(request));
    const details = records.details(Number(request.params.id));
    if (details) serve(response, details);
    else refuse(response, { code: 404, message: 'We do not know this referral.' });
  });

  /** Records a battle that the user has lost. Its entry fee is deposited first, so that it can be paid. */
  const loseBattle = (userId: number, rupees: number) => {
    const paise = inPaise(rupees);
    const reference = `friend's battle ${userId} ${finishedGames.of(userId).length}`;
    ledger.post({ userId, balanceType: 'deposit', paise, reason: 'Correction', reference: 'control' });
    ledger.post({ userId, balanceType: 'deposit', paise: -paise, reason: BATTLE_ENTRY, reference });
    const startedAt = world.clock.now();
    finishedGames.settle({
      userId,
      kind: 'battle',
      reference,
      tableId: reference,
      name: '4 min',
      startedAt,
      hasWon: false,
    });
  };
  let friendCount = 0;
  world.control.on('bringFriend', ({ userId, playedRupees = 0, daysAgo = 0 }) => {
    friendCount += 1;
    const friend = accounts.create(String(FRIEND_MOBILE_BASE + friendCount));
    referrals.attach(friend.userId, referrals.codeOf(userId));
    if (playedRupees) loseBattle(friend.userId, playedRupees);
    journeys.backdate(friend.userId, daysAgo * DAY_MS);
    return { userId: friend.userId, mobile: friend.mobile };
  });
  world.control.on('playCashBattle', ({ userId, rupees }) => loseBattle(userId, rupees));
};
