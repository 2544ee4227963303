import type { CasualTournament } from '@/protocol/lobbyRecords';

/** The final first: players want to know what there is to win. */
export const shownRounds = (rounds: CasualTournament['roundsInfo']) =>
  rounds.length > 1 && rounds[0]?.roundNumber === 1 ? [...rounds].reverse() : rounds;
