import type { CasualTournament } from '@/protocol/lobbyRecords';

/** The final comes first, as players want to know the main prize. */
export const shownRounds = (rounds: CasualTournament['roundsInfo']) =>
  rounds.length > 1 && rounds[0]?.roundNumber === 1 ? [...rounds].reverse() : rounds;
