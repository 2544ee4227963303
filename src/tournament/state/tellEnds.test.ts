import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import { store } from '@/src/core/store';
import { tellEnds } from './tellEnds';
import { TOURNAMENT_ACTIONS } from './tournament';

const mockAt = { route: '', told: [] as string[] };
jest.mock('@/platform', () => ({
  ...jest.requireActual('@/platform'),
  isRoute: (name: string) => name === mockAt.route,
}));
jest.mock('@/src/core/ShowToast', () => ({ ShowToast: (text: string) => mockAt.told.push(text) }));

const cup = (tournamentId: number, state: TournamentState) => {
  const isOver = state === TournamentState.SETTLED;
  return {
    tournamentId,
    desc: { name: 'Cup', state },
    userInfo: { userState: UserTournamentState.JOINED, isTournamentWinner: isOver, winAmount: isOver ? 15 : 0 },
  } as CasualTournament;
};

const { TS_ONGOING, SETTLED, CANCELLED } = TournamentState;

test.each([
  ['a prize is told once over the lobby, though an older record comes after it', 1, SETTLED, 'Lobby', undefined, 1],
  ['a prize is told at the table of another tournament', 2, SETTLED, 'TournamentTable', 6, 1],
  ['a prize is not told where its own result tells it', 3, SETTLED, 'TournamentTable', 3, 0],
  ['a prize is not told while the table of a missed result opens', 4, SETTLED, 'TournamentTable', undefined, 0],
  ['who waits for the next round hears that there is none', 5, CANCELLED, 'TournamentTable', 5, 1],
])('%s', (_, cupId, end, route, id, times) => {
  const list = (state: TournamentState) =>
    TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments: [cup(cupId, state)] });
  store.dispatch(list(TS_ONGOING));
  const state = store.getState();
  const gameTable = { ...state.gameTable, tournamentInfo: { id } };
  jest.spyOn(store, 'getState').mockReturnValue({ ...state, gameTable });
  Object.assign(mockAt, { route, told: [] });
  tellEnds([cup(cupId, end)]);
  tellEnds([cup(cupId, end)]);
  jest.restoreAllMocks();
  expect(mockAt.told).toHaveLength(times);
});
