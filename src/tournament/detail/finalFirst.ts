import type { CasualTournament } from '@/protocol/lobbyRecords';

/**
 * Returns a tournament's rounds with the final first, as players want to know the main prize. If the list doesn't begin
 * with round 1, the server has already sent it in that order.
 */
export const finalFirst = (rounds: CasualTournament['roundsInfo']) =>
  rounds.length > 1 && rounds[0]?.roundNumber === 1 ? [...rounds].reverse() : rounds;
