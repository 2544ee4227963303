import { modifyToFormat } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';

type StatusLine =
  | { show: 'nothing' }
  | { show: 'text'; text: string; isWarning?: boolean }
  | { show: 'time'; label: string; time: string }
  /** Counts down to `endTime`, which is on the server's clock. */
  | { show: 'countdown'; label: string; endTime: number };

const LAST_CALL_MS = 5 * 60_000;

/**
 * Whether the registration is about to end. "Reg. ends at 6:30 PM" then becomes a countdown. When it is over, the
 * tournament is reloaded, so that nobody is offered a seat too late.
 */
export const isLastCall = ({ scheduleInfo }: CasualTournament, now: number) =>
  Number(scheduleInfo?.registrationEndTime) - now <= LAST_CALL_MS;

/** Whether the registration has opened or ended since the tournament was last loaded. */
export function isOutdated({ desc, scheduleInfo }: CasualTournament, now: number) {
  const { state = TournamentState.INIT } = desc ?? {};
  if (state < TournamentState.REGISTRATION_STARTED) return now >= Number(scheduleInfo?.registrationOpenTime);
  return state === TournamentState.REGISTRATION_STARTED && now >= Number(scheduleInfo?.registrationEndTime);
}

/** Returns what a tournament is waiting for, such as "Starts in …". Omits the times if the server has sent none. */
export function statusLine(tournament: CasualTournament, isRegistrationEnding: boolean): StatusLine {
  const line = lineWithTimes(tournament, isRegistrationEnding);
  return !tournament.scheduleInfo && 'label' in line ? { show: 'nothing' } : line;
}

function lineWithTimes({ desc, scheduleInfo, userInfo }: CasualTournament, isRegistrationEnding: boolean): StatusLine {
  const hasJoined =
    userInfo?.userState === UserTournamentState.JOINED || userInfo?.userState === UserTournamentState.IN_WAITLIST;
  const countdownToStart: StatusLine = {
    show: 'countdown',
    label: 'Starts in',
    endTime: Number(scheduleInfo?.tournamentStartTime),
  };
  switch (desc?.state ?? TournamentState.INIT) {
    // Announced, but the registration has not opened.
    case TournamentState.INIT:
    case TournamentState.LIVE: {
      const opening = new Date(Number(scheduleInfo?.registrationOpenTime));
      const isToday = opening.toDateString() === new Date().toDateString();
      const time = isToday ? `today, ${modifyToFormat(opening, 'h:mm A')}` : modifyToFormat(opening, 'DD MMM, h:mm A');
      return { show: 'time', label: 'Reg. opens', time };
    }
    case TournamentState.REGISTRATION_STARTED: {
      if (hasJoined) return countdownToStart;
      const end = Number(scheduleInfo?.registrationEndTime);
      if (isRegistrationEnding) return { show: 'countdown', label: 'Reg. ends in', endTime: end };
      const time = modifyToFormat(end, 'h:mm A');
      return { show: 'time', label: 'Reg. ends at', time };
    }
    case TournamentState.REGISTRATION_ENDED:
    case TournamentState.WITHDRAW_ENDED:
      return hasJoined ? countdownToStart : { show: 'text', text: 'Registration closed!', isWarning: true };
    case TournamentState.TS_ONGOING:
      return { show: 'text', text: 'Ongoing...' };
    case TournamentState.SETTLED:
      return { show: 'text', text: 'Completed' };
    case TournamentState.CANCELLED:
      return { show: 'text', text: 'Cancelled' };
    default:
      return { show: 'nothing' };
  }
}
