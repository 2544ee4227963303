import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';

/** What the bar below a tournament shows. */
export type CallToAction =
  | { show: 'nothing' }
  /** Before the registration opens. */
  | { show: 'reminder' }
  | { show: 'join' }
  | { show: 'waitlist'; text: string }
  | { show: 'unregister' }
  | { show: 'status'; text: string; hasTick?: boolean }
  /** Only the buy-in. */
  | { show: 'buyIn' };

const { NOT_JOINED, JOINED, IN_WAITLIST, ELIMINATED, USER_SETTLED } = UserTournamentState;

export const isFull = ({ fillRate }: CasualTournament) =>
  (fillRate?.totalSeats ?? 0) - (fillRate?.filledSeats ?? 0) <= 0;

export function callToAction(tournament: CasualTournament, isDetail: boolean): CallToAction {
  const userState: UserTournamentState = tournament.userInfo?.userState ?? NOT_JOINED;
  const hasNoSeat = userState === NOT_JOINED || userState === IN_WAITLIST;
  const status = (text: string, hasTick = false): CallToAction => ({ show: 'status', text, hasTick });
  switch (tournament.desc?.state ?? TournamentState.INIT) {
    case TournamentState.INIT:
    case TournamentState.LIVE:
      return { show: 'reminder' };
    case TournamentState.REGISTRATION_STARTED:
      return duringRegistration(tournament, userState, isDetail);
    case TournamentState.REGISTRATION_ENDED:
    case TournamentState.WITHDRAW_ENDED:
      return hasNoSeat ? status('Just Missed') : status('Joined', true);
    case TournamentState.TS_ONGOING:
      if (hasNoSeat) return status('Just Missed');
      return status(userState === ELIMINATED ? 'Eliminated, Nice try!' : 'Ongoing');
    case TournamentState.SETTLED:
      return status(isDetail ? endInDetail(tournament, userState) : endOnCard(userState));
    default:
      return userState === USER_SETTLED ? status('Refunded') : { show: 'buyIn' };
  }
}

function endOnCard(userState: UserTournamentState): string {
  if (userState === NOT_JOINED) return 'Missed';
  return userState === ELIMINATED ? 'Eliminated, Nice try!' : 'Well played';
}

function endInDetail({ userInfo }: CasualTournament, userState: UserTournamentState): string {
  if (userInfo?.isTournamentWinner && userState === USER_SETTLED) return 'You won';
  return userState === NOT_JOINED || userState === IN_WAITLIST ? 'Just Missed' : 'Well played';
}

function duringRegistration(
  tournament: CasualTournament,
  userState: UserTournamentState,
  isDetail: boolean,
): CallToAction {
  const { waitlistSeats = 0, waitlistFilledSeats = 0 } = tournament.fillRate ?? {};
  switch (userState) {
    case NOT_JOINED:
      if (!isFull(tournament)) return { show: 'join' };
      if (waitlistFilledSeats === waitlistSeats) return { show: 'status', text: 'Waitlist full' };
      return { show: 'waitlist', text: `Join Waitlist${waitlistFilledSeats ? ` (${waitlistFilledSeats})` : ''}` };
    case JOINED:
    case IN_WAITLIST: {
      if (isDetail) return { show: 'unregister' };
      const waitlistNote = userState === IN_WAITLIST ? ` - Waitlist (${tournament.userInfo?.userWaitlistNumber})` : '';
      return { show: 'status', text: `Joined${waitlistNote}`, hasTick: true };
    }
    default:
      return { show: 'nothing' };
  }
}
