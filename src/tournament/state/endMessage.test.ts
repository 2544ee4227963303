import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import { endMessage } from './endMessage';

const { REGISTRATION_STARTED, REGISTRATION_ENDED, TS_ONGOING, SETTLED, CANCELLED } = TournamentState;
const { NOT_JOINED, JOINED, IN_WAITLIST, ELIMINATED, USER_SETTLED } = UserTournamentState;

type Status = [state: TournamentState, userState: UserTournamentState, winAmount?: number];
const makeTournament = ([state, userState, winAmount = 0]: Status, entryFee = 10) =>
  ({
    desc: { name: 'Evening Trio', state },
    prizeInfo: { entryFee },
    userInfo: { userState, winAmount, isTournamentWinner: winAmount > 0 },
  }) as CasualTournament;

test.each<[Status, Status, string | undefined]>([
  [[REGISTRATION_STARTED, JOINED], [CANCELLED, USER_SETTLED], 'Evening Trio was called off. Your buy-in is back.'],
  [[CANCELLED, USER_SETTLED], [CANCELLED, USER_SETTLED], undefined],
  [[TS_ONGOING, JOINED], [CANCELLED, ELIMINATED], undefined],
  [[TS_ONGOING, JOINED], [CANCELLED, JOINED], 'Evening Trio was called off.'],
  [[REGISTRATION_STARTED, NOT_JOINED], [CANCELLED, NOT_JOINED], undefined],
  [
    [REGISTRATION_STARTED, IN_WAITLIST],
    [REGISTRATION_ENDED, IN_WAITLIST],
    'No seat became free in Evening Trio. Your buy-in is back.',
  ],
  [[REGISTRATION_ENDED, IN_WAITLIST], [TS_ONGOING, IN_WAITLIST], undefined],
  [[REGISTRATION_ENDED, IN_WAITLIST], [CANCELLED, USER_SETTLED], undefined],
  [[REGISTRATION_STARTED, IN_WAITLIST], [REGISTRATION_ENDED, JOINED], undefined],
  [[TS_ONGOING, ELIMINATED], [SETTLED, USER_SETTLED, 15], 'You have won ₹15 in Evening Trio.'],
  [[TS_ONGOING, JOINED], [SETTLED, ELIMINATED], undefined],
])('a change from %p to %p shows: %s', (before, now, message) =>
  expect(endMessage(makeTournament(before), makeTournament(now))).toBe(message),
);
