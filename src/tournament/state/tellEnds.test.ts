import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState } from '@/protocol/lobbyValues';
import { store } from '@/src/core/store';
import { tellEnds } from './tellEnds';
import { TOURNAMENT_ACTIONS } from './tournament';

const mockAt = { route: '', told: [] as string[] };
jest.mock('@/platform', () => ({
  ...jest.requireActual('@/platform'),
  isRoute: (name: string) => name === mockAt.route,
}));
jest.mock('@/src/core/ShowToast', () => ({ ShowToast: (text: string) => mockAt.told.push(text) }));

const cup = (tournamentId: number, isOver: boolean) =>
  ({
    tournamentId,
    desc: { name: 'Cup', state: isOver ? TournamentState.SETTLED : TournamentState.TS_ONGOING },
    userInfo: { isTournamentWinner: isOver, winAmount: isOver ? 15 : 0 },
  }) as CasualTournament;

test.each([
  ['once over the lobby, though an older record comes after it', 1, 'Lobby', undefined, 1],
  ['at the table of another tournament', 2, 'TournamentTable', 6, 1],
  ['not where its own result tells it', 3, 'TournamentTable', 3, 0],
  ['not while the table of a missed result still opens', 4, 'TournamentTable', undefined, 0],
])('a prize is told %s', (_where, cupId, route, id, times) => {
  store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments: [cup(cupId, false)] }));
  const state = store.getState();
  const gameTable = { ...state.gameTable, tournamentInfo: { id } };
  jest.spyOn(store, 'getState').mockReturnValue({ ...state, gameTable });
  Object.assign(mockAt, { route, told: [] });
  tellEnds([cup(cupId, true)]);
  tellEnds([cup(cupId, true)]);
  jest.restoreAllMocks();
  expect(mockAt.told).toHaveLength(times);
});
