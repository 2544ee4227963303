import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import { callToAction } from './callToAction';

const SEATS = {
  'free seats': { totalSeats: 10, filledSeats: 6, waitlistSeats: 5, waitlistFilledSeats: 0 },
  'no free seats': { totalSeats: 10, filledSeats: 10, waitlistSeats: 5, waitlistFilledSeats: 0 },
  '3 on the waitlist': { totalSeats: 10, filledSeats: 10, waitlistSeats: 5, waitlistFilledSeats: 3 },
  'a full waitlist': { totalSeats: 10, filledSeats: 10, waitlistSeats: 5, waitlistFilledSeats: 5 },
  'no waitlist': { totalSeats: 10, filledSeats: 10, waitlistSeats: 0, waitlistFilledSeats: 0 },
};

type Row = [
  state: keyof typeof TournamentState,
  userState: keyof typeof UserTournamentState,
  place: 'card' | 'detail' | 'both',
  seats: keyof typeof SEATS,
  /** The kind of bar and its text. */
  shown: string,
];

test.each<Row>([
  ['INIT', 'NOT_JOINED', 'both', 'free seats', 'reminder'],
  ['LIVE', 'NOT_JOINED', 'both', 'free seats', 'reminder'],
  ['REGISTRATION_STARTED', 'NOT_JOINED', 'both', 'free seats', 'join'],
  ['REGISTRATION_STARTED', 'NOT_JOINED', 'both', 'no free seats', 'waitlist: Join Waitlist'],
  ['REGISTRATION_STARTED', 'NOT_JOINED', 'both', '3 on the waitlist', 'waitlist: Join Waitlist (3)'],
  ['REGISTRATION_STARTED', 'NOT_JOINED', 'both', 'a full waitlist', 'status: Waitlist full'],
  ['REGISTRATION_STARTED', 'NOT_JOINED', 'both', 'no waitlist', 'status: Waitlist full'],
  ['REGISTRATION_STARTED', 'JOINED', 'detail', 'free seats', 'unregister'],
  ['REGISTRATION_STARTED', 'IN_WAITLIST', 'detail', 'no free seats', 'unregister'],
  ['REGISTRATION_STARTED', 'JOINED', 'card', 'free seats', 'status: ✓ Joined'],
  ['REGISTRATION_STARTED', 'IN_WAITLIST', 'card', 'no free seats', 'status: ✓ Joined - Waitlist (4)'],
  ['REGISTRATION_STARTED', 'ELIMINATED', 'both', 'free seats', 'nothing'],
  ['REGISTRATION_STARTED', 'USER_SETTLED', 'both', 'free seats', 'nothing'],
  ['REGISTRATION_ENDED', 'NOT_JOINED', 'both', 'free seats', 'status: Just Missed'],
  ['WITHDRAW_ENDED', 'IN_WAITLIST', 'both', 'no free seats', 'status: Just Missed'],
  ['WITHDRAW_ENDED', 'JOINED', 'both', 'free seats', 'status: ✓ Joined'],
  ['TS_ONGOING', 'IN_WAITLIST', 'both', 'free seats', 'status: Just Missed'],
  ['TS_ONGOING', 'ELIMINATED', 'both', 'free seats', 'status: Eliminated, Nice try!'],
  ['TS_ONGOING', 'JOINED', 'both', 'free seats', 'status: Ongoing'],
  ['SETTLED', 'USER_SETTLED', 'detail', 'free seats', 'status: You won'],
  ['SETTLED', 'IN_WAITLIST', 'detail', 'free seats', 'status: Just Missed'],
  ['SETTLED', 'ELIMINATED', 'detail', 'free seats', 'status: Well played'],
  ['SETTLED', 'NOT_JOINED', 'card', 'free seats', 'status: Missed'],
  ['SETTLED', 'ELIMINATED', 'card', 'free seats', 'status: Eliminated, Nice try!'],
  ['SETTLED', 'IN_WAITLIST', 'card', 'free seats', 'status: Well played'],
  ['CANCELLED', 'USER_SETTLED', 'both', 'free seats', 'status: Refunded'],
  ['CANCELLED', 'NOT_JOINED', 'both', 'free seats', 'buyIn'],
])('with state %s, user state %s, on %s, with %s, the bar shows: %s', (state, userState, place, seats, shown) => {
  const tournament = {
    desc: { state: TournamentState[state] },
    fillRate: SEATS[seats],
    userInfo: {
      userState: UserTournamentState[userState],
      userWaitlistNumber: 4,
      isTournamentWinner: userState === 'USER_SETTLED',
    },
  } as CasualTournament;
  for (const isDetail of place === 'both' ? [true, false] : [place === 'detail']) {
    const action = callToAction(tournament, isDetail);
    const tick = 'hasTick' in action && action.hasTick ? '✓ ' : '';
    expect(action.show + ('text' in action ? `: ${tick}${action.text}` : '')).toBe(shown);
  }
});
