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

const cup = (isOver: boolean) =>
  ({
    tournamentId: 5,
    desc: { name: 'Cup', state: isOver ? TournamentState.SETTLED : TournamentState.TS_ONGOING },
    userInfo: { isTournamentWinner: isOver, winAmount: isOver ? 15 : 0 },
  }) as CasualTournament;

test.each([
  ['over the lobby', 'Lobby', undefined, 1],
  ['at the table of another tournament', 'TournamentTable', 6, 1],
  ['not where its own result tells it', 'TournamentTable', 5, 0],
  ['not while the table of a missed result still opens', 'TournamentTable', undefined, 0],
])('a prize is told %s', (_where, route, id, times) => {
  store.dispatch(TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments: [cup(false)] }));
  const state = store.getState();
  const gameTable = { ...state.gameTable, tournamentInfo: { id } };
  jest.spyOn(store, 'getState').mockReturnValue({ ...state, gameTable });
  Object.assign(mockAt, { route, told: [] });
  tellEnds([cup(true)]);
  jest.restoreAllMocks();
  expect(mockAt.told).toHaveLength(times);
});
