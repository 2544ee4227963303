import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import { callToAction } from './callToAction';

const { INIT, LIVE, REGISTRATION_STARTED, REGISTRATION_ENDED, WITHDRAW_ENDED, TS_ONGOING, SETTLED, CANCELLED } =
  TournamentState;
const { NOT_JOINED, JOINED, IN_WAITLIST, ELIMINATED, USER_SETTLED } = UserTournamentState;

const OPEN = [64, 40, 5, 0];
const FULL = [10, 10, 5, 0];

type Place = 'card' | 'detail' | 'both';

test.each<[state: TournamentState, user: UserTournamentState, place: Place, seats: number[], shown: string]>([
  [INIT, NOT_JOINED, 'both', OPEN, 'reminder'],
  [LIVE, NOT_JOINED, 'both', OPEN, 'reminder'],
  [REGISTRATION_STARTED, NOT_JOINED, 'both', OPEN, 'join'],
  [REGISTRATION_STARTED, NOT_JOINED, 'both', FULL, 'waitlist: Join Waitlist'],
  [REGISTRATION_STARTED, NOT_JOINED, 'both', [10, 10, 5, 3], 'waitlist: Join Waitlist (3)'],
  [REGISTRATION_STARTED, NOT_JOINED, 'both', [10, 10, 5, 5], 'status: Waitlist full'],
  [REGISTRATION_STARTED, NOT_JOINED, 'both', [10, 10, 0, 0], 'status: Waitlist full'],
  [REGISTRATION_STARTED, JOINED, 'detail', OPEN, 'unregister'],
  [REGISTRATION_STARTED, IN_WAITLIST, 'detail', FULL, 'unregister'],
  [REGISTRATION_STARTED, JOINED, 'card', OPEN, 'status: ✓ Joined'],
  [REGISTRATION_STARTED, IN_WAITLIST, 'card', FULL, 'status: ✓ Joined - Waitlist (4)'],
  [REGISTRATION_STARTED, ELIMINATED, 'both', OPEN, 'nothing'],
  [REGISTRATION_STARTED, USER_SETTLED, 'both', OPEN, 'nothing'],
  [REGISTRATION_ENDED, NOT_JOINED, 'both', OPEN, 'status: Just Missed'],
  [WITHDRAW_ENDED, IN_WAITLIST, 'both', FULL, 'status: Just Missed'],
  [WITHDRAW_ENDED, JOINED, 'both', OPEN, 'status: ✓ Joined'],
  [TS_ONGOING, IN_WAITLIST, 'both', OPEN, 'status: Just Missed'],
  [TS_ONGOING, ELIMINATED, 'both', OPEN, 'status: Eliminated, Nice try!'],
  [TS_ONGOING, JOINED, 'both', OPEN, 'status: Ongoing'],
  [SETTLED, USER_SETTLED, 'detail', OPEN, 'status: You won'],
  [SETTLED, IN_WAITLIST, 'detail', OPEN, 'status: Just Missed'],
  [SETTLED, ELIMINATED, 'detail', OPEN, 'status: Well played'],
  [SETTLED, NOT_JOINED, 'card', OPEN, 'status: Missed'],
  [SETTLED, ELIMINATED, 'card', OPEN, 'status: Eliminated, Nice try!'],
  [SETTLED, IN_WAITLIST, 'card', OPEN, 'status: Well played'],
  [CANCELLED, USER_SETTLED, 'both', OPEN, 'status: Refunded'],
  [CANCELLED, NOT_JOINED, 'both', OPEN, 'buyIn'],
])('with state %i and user state %i, the bar on %s with seats %j shows %s', (state, userState, place, seats, shown) => {
  const [totalSeats, filledSeats, waitlistSeats, waitlistFilledSeats] = seats;
  const tournament = {
    desc: { state },
    fillRate: { totalSeats, filledSeats, waitlistSeats, waitlistFilledSeats },
    userInfo: { userState, userWaitlistNumber: 4, isTournamentWinner: userState === USER_SETTLED },
  } as CasualTournament;
  for (const isDetail of place === 'both' ? [true, false] : [place === 'detail']) {
    const action = callToAction(tournament, isDetail);
    const tick = 'hasTick' in action && action.hasTick ? '✓ ' : '';
    expect(action.show + ('text' in action ? `: ${tick}${action.text}` : '')).toBe(shown);
  }
});
