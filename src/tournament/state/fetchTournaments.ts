import { GAME_ID } from '@/src/core/constants/GAME_ID';
import { DEFAULT_ERROR_TEXT } from '@/src/network/httpRequest';
import { fetchTournament, fetchTournamentList, reportCall } from '@/src/network/lobbyCalls';
import { announceEnds } from './announceEnds';
import { TOURNAMENT_ACTIONS } from './tournament';

/** Loads the list of tournaments into the store, and announces those that have ended for the player. */
export const fetchTournaments = (gameId: number = GAME_ID.VEVO) =>
  reportCall(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST, async () => {
    const result = await fetchTournamentList(gameId);
    if (!result.isError) announceEnds(result.data.tournaments);
    return result;
  });

export const fetchTournamentDetail = (tournamentId: number | string) =>
  reportCall(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_DETAIL, async () => {
    const result = await fetchTournament(tournamentId);
    if (result.isError && result.isRefused) return result;
    // The screen shows the message, and those of other errors are technical. A server may send an empty record if the
    // tournament doesn't exist.
    if (result.isError || !result.data.tournamentId) return { isError: true, message: DEFAULT_ERROR_TEXT };
    announceEnds([result.data]);
    return result;
  });
