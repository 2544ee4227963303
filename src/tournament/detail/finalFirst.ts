import type { CasualTournament } from '@/protocol/lobbyRecords';

/** Returns the rounds with the final first. The server may already have sent them in that order. */
export const finalFirst = (rounds: CasualTournament['roundsInfo']) =>
  rounds.length > 1 && rounds[0]?.roundNumber === 1 ? [...rounds].reverse() : rounds;
