import { modifyToFormat } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';

type StatusLine =
  | { show: 'nothing' }
  | { show: 'text'; text: string; isWarning?: boolean }
  | { show: 'time'; label: string; time: string }
  /** Counts down to a time on the server's clock. */
  | { show: 'countdown'; label: string; until: number };

const LAST_CALL_MS = 300_000;

/**
 * Whether the registration is about to end. A countdown then replaces the time. At its end the tournament is reloaded,
 * so that nobody is offered a seat too late.
 */
export const isLastCall = ({ scheduleInfo }: CasualTournament, now: number) =>
  Number(scheduleInfo?.registrationEndTime) - now <= LAST_CALL_MS;

/** Whether the registration has ended since the tournament was last loaded. */
export const isOutdated = ({ desc, scheduleInfo }: CasualTournament, now: number) =>
  desc?.state === TournamentState.REGISTRATION_STARTED && now >= Number(scheduleInfo?.registrationEndTime);

/** What a tournament is waiting for, as its players see it. Times are only shown if they are known. */
export function statusLine(tournament: CasualTournament, isEnding: boolean): StatusLine {
  const line = fullLine(tournament, isEnding);
  return !tournament.scheduleInfo && 'label' in line ? { show: 'nothing' } : line;
}

function fullLine({ desc, scheduleInfo, userInfo }: CasualTournament, isEnding: boolean): StatusLine {
  const hasJoined =
    userInfo?.userState === UserTournamentState.JOINED || userInfo?.userState === UserTournamentState.IN_WAITLIST;
  const start: StatusLine = {
    show: 'countdown',
    label: 'Starts in',
    until: Number(scheduleInfo?.tournamentStartTime),
  };
  switch (desc?.state ?? TournamentState.INIT) {
    case TournamentState.INIT:
    case TournamentState.LIVE: {
      const opening = new Date(Number(scheduleInfo?.registrationOpenTime));
      const isToday = opening.toDateString() === new Date().toDateString();
      const time = isToday ? `today, ${modifyToFormat(opening, 'h:mm A')}` : modifyToFormat(opening, 'DD MMM, h:mm A');
      return { show: 'time', label: 'Reg. opens', time };
    }
    case TournamentState.REGISTRATION_STARTED: {
      if (hasJoined) return start;
      const end = Number(scheduleInfo?.registrationEndTime);
      if (isEnding) return { show: 'countdown', label: 'Reg. ends in', until: end };
      const time = modifyToFormat(end, 'h:mm A');
      return { show: 'time', label: 'Reg. ends at', time };
    }
    case TournamentState.REGISTRATION_ENDED:
    case TournamentState.WITHDRAW_ENDED:
      return hasJoined ? start : { show: 'text', text: 'Registration closed!', isWarning: true };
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
