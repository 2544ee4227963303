import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import { endMessage } from './endMessage';

type Status = [state: keyof typeof TournamentState, userState: keyof typeof UserTournamentState, winAmount?: number];
const makeTournament = ([state, userState, winAmount = 0]: Status) =>
  ({
    desc: { name: 'Evening Trio', state: TournamentState[state] },
    prizeInfo: { entryFee: 10 },
    userInfo: { userState: UserTournamentState[userState], winAmount, isTournamentWinner: winAmount > 0 },
  }) as CasualTournament;

const REFUNDED = 'Evening Trio was called off. Your buy-in is back.';
const NO_SEAT = 'No seat became free in Evening Trio. Your buy-in is back.';

test.each<[situation: string, before: Status, now: Status, message: string | undefined]>([
  ['a cancellation with a refund', ['REGISTRATION_STARTED', 'JOINED'], ['CANCELLED', 'USER_SETTLED'], REFUNDED],
  ['a cancellation that was known', ['CANCELLED', 'USER_SETTLED'], ['CANCELLED', 'USER_SETTLED'], undefined],
  ['a cancellation after the player was eliminated', ['TS_ONGOING', 'JOINED'], ['CANCELLED', 'ELIMINATED'], undefined],
  [
    'a cancellation without a refund',
    ['TS_ONGOING', 'JOINED'],
    ['CANCELLED', 'JOINED'],
    'Evening Trio was called off.',
  ],
  [
    'the cancellation of a tournament that the player had not joined',
    ['REGISTRATION_STARTED', 'NOT_JOINED'],
    ['CANCELLED', 'NOT_JOINED'],
    undefined,
  ],
  [
    'the end of the registration for a player on the waitlist',
    ['REGISTRATION_STARTED', 'IN_WAITLIST'],
    ['REGISTRATION_ENDED', 'IN_WAITLIST'],
    NO_SEAT,
  ],
  [
    'the start for a player who was left on the waitlist',
    ['REGISTRATION_ENDED', 'IN_WAITLIST'],
    ['TS_ONGOING', 'IN_WAITLIST'],
    undefined,
  ],
  [
    'a cancellation for a player on the waitlist, who already got the buy-in back',
    ['REGISTRATION_ENDED', 'IN_WAITLIST'],
    ['CANCELLED', 'USER_SETTLED'],
    undefined,
  ],
  [
    'a seat for a player on the waitlist',
    ['REGISTRATION_STARTED', 'IN_WAITLIST'],
    ['REGISTRATION_ENDED', 'JOINED'],
    undefined,
  ],
  ['a prize', ['TS_ONGOING', 'ELIMINATED'], ['SETTLED', 'USER_SETTLED', 15], 'You have won ₹15 in Evening Trio.'],
  ['an end without a prize', ['TS_ONGOING', 'JOINED'], ['SETTLED', 'ELIMINATED'], undefined],
])('the message after %s (%j, then %j) is: %s', (_, before, now, message) =>
  expect(endMessage(makeTournament(before), makeTournament(now))).toBe(message),
);
