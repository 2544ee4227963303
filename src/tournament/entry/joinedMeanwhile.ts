import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';

const { JOINED, IN_WAITLIST } = UserTournamentState;

function hoursOf({ scheduleInfo, roundsInfo = [] }: CasualTournament) {
  const from = Number(scheduleInfo?.tournamentStartTime);
  return { from, to: from + roundsInfo.reduce((sum, { duration = 0 }) => sum + duration, 0) };
}

function mayBeCalled({ desc, userInfo }: CasualTournament) {
  const state = desc?.state ?? TournamentState.INIT;
  if (userInfo?.userState === IN_WAITLIST) return state === TournamentState.REGISTRATION_STARTED;
  return userInfo?.userState === JOINED && state < TournamentState.SETTLED;
}

/** The tournament that keeps the player from this one: the server would refuse the join. */
export function joinedMeanwhile(wanted: CasualTournament, list: CasualTournament[]): CasualTournament | undefined {
  const { from, to } = hoursOf(wanted);
  return list.find((one) => {
    const hours = hoursOf(one);
    return one.tournamentId !== wanted.tournamentId && mayBeCalled(one) && hours.from < to && from < hours.to;
  });
}
