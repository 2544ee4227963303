import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import { store } from '@/src/core/store';
import { announceEnds } from './announceEnds';
import { TOURNAMENT_ACTIONS } from './tournament';

const mockScreen = { route: '', toasts: [] as string[] };
jest.mock('@/platform', () => ({
  ...jest.requireActual('@/platform'),
  isRoute: (name: string) => name === mockScreen.route,
}));
jest.mock('@/src/core/ShowToast', () => ({ ShowToast: (text: string) => mockScreen.toasts.push(text) }));

const makeTournament = (tournamentId: number, state: TournamentState) => {
  const isOver = state === TournamentState.SETTLED;
  return {
    tournamentId,
    desc: { name: 'Evening Trio', state },
    userInfo: { userState: UserTournamentState.JOINED, isTournamentWinner: isOver, winAmount: isOver ? 15 : 0 },
  } as CasualTournament;
};

const { TS_ONGOING, SETTLED, CANCELLED } = TournamentState;

/** Each case has a tournament of its own, as announcements are remembered. */
type Row = [
  title: string,
  id: number,
  end: TournamentState,
  route: string,
  /** The tournament of the open table; undefined in the lobby, and while the table is still opening. */
  idAtTable: number | undefined,
  toasts: number,
  isResultOpen?: boolean,
];

test.each<Row>([
  [
    'a prize is announced only once in the lobby, even if the store still has the old record',
    1,
    SETTLED,
    'Lobby',
    undefined,
    1,
  ],
  ['a prize is announced at the table of another tournament', 2, SETTLED, 'TournamentTable', 6, 1],
  ['a prize is not announced at the table that will show it as a result', 3, SETTLED, 'TournamentTable', 3, 0],
  ['a prize is announced at the result of an earlier round', 6, SETTLED, 'TournamentTable', 6, 1, true],
  ['a prize is not announced while a table is opening, which may show it', 4, SETTLED, 'TournamentTable', undefined, 0],
  ['a cancellation is announced even at the table of that tournament', 5, CANCELLED, 'TournamentTable', 5, 1],
])('%s', (_, tournamentId, end, route, idAtTable, toasts, isResultOpen = false) => {
  const listLoaded = (state: TournamentState) =>
    TOURNAMENT_ACTIONS.FETCH_TOURNAMENT_LIST.succeeded({ tournaments: [makeTournament(tournamentId, state)] });
  store.dispatch(listLoaded(TS_ONGOING));
  const state = store.getState();
  const gameTable = { ...state.gameTable, tournamentInfo: { id: idAtTable }, endGameScreenVisible: isResultOpen };
  jest.spyOn(store, 'getState').mockReturnValue({ ...state, gameTable });
  Object.assign(mockScreen, { route, toasts: [] });
  announceEnds([makeTournament(tournamentId, end)]);
  announceEnds([makeTournament(tournamentId, end)]);
  jest.restoreAllMocks();
  expect(mockScreen.toasts).toHaveLength(toasts);
});
