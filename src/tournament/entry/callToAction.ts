import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';

/** What the bar at the bottom of a tournament's card and of its details shows. */
export type CallToAction =
  | { show: 'nothing' }
  /** A button that adds the opening of the registration to the phone's calendar. */
  | { show: 'reminder' }
  | { show: 'join' }
  | { show: 'waitlist'; text: string }
  | { show: 'unregister' }
  | { show: 'status'; text: string; hasTick?: boolean }
  /** Only the entry fee. The other bars show it as well, "join" on its button. */
  | { show: 'buyIn' };

const { NOT_JOINED, JOINED, IN_WAITLIST, ELIMINATED, USER_SETTLED } = UserTournamentState;

export const isFull = ({ fillRate }: CasualTournament) =>
  (fillRate?.totalSeats ?? 0) - (fillRate?.filledSeats ?? 0) <= 0;

/** `isDetail` is true on the details screen, the only place where players can leave a tournament. */
export function callToAction(tournament: CasualTournament, isDetail: boolean): CallToAction {
  const userState: UserTournamentState = tournament.userInfo?.userState ?? NOT_JOINED;
  const hasNoSeat = userState === NOT_JOINED || userState === IN_WAITLIST;
  const status = (text: string, hasTick = false): CallToAction => ({ show: 'status', text, hasTick });
  switch (tournament.desc?.state ?? TournamentState.INIT) {
    // Announced, but the registration has not opened.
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
      return status(isDetail ? resultInDetails(tournament, userState) : resultOnCard(userState));
    // Cancelled.
    default:
      return userState === USER_SETTLED ? status('Refunded') : { show: 'buyIn' };
  }
}

function resultOnCard(userState: UserTournamentState): string {
  if (userState === NOT_JOINED) return 'Missed';
  return userState === ELIMINATED ? 'Eliminated, Nice try!' : 'Well played';
}

function resultInDetails({ userInfo }: CasualTournament, userState: UserTournamentState): string {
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
    // The player is already out, which is not expected before the start.
    default:
      return { show: 'nothing' };
  }
}
