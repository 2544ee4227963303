import type { TemplateUpdate } from '@/protocol/lobbyRecords';
import { decodeRestPayload, encodeRestPayload } from '@/protocol/lobbyRest';
import { ASSET_STORE_ACTIONS } from '@/src/gameTable/engine/assetStore';
import { LOBBY_ACTIONS } from '@/src/lobby/state/cashGame';
import { handleTemplateUpdate } from '@/src/lobby/state/handleTemplateUpdate';
import { TAB_ACTIONS } from '@/src/lobby/state/tabs';
import { MATCH_MAKING_ACTIONS } from '@/src/matchmaking/state/gameSearch';
import { TOURNAMENT_ACTIONS } from '@/src/tournament/state/tournament';
import { DataState } from './DataState';
import { updateDialogAction } from './dialogs/lobbyDialogs';
import { GLOBAL_ACTIONS } from './globalActions';
import { sendAction } from './sendAction';
import { store } from './store';

const lobby = () => store.getState().cashGame;
const status = (displayTime: number, value = 'Filling fast'): TemplateUpdate => ({
  templateId: '7',
  field: 'status',
  value,
  displayTime,
});

describe("a battle tile's status text", () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('shows for its time, counted from the latest update', async () => {
    handleTemplateUpdate([status(5)]);
    await jest.advanceTimersByTimeAsync(3_000);
    handleTemplateUpdate([status(5, 'Last seats')]);
    await jest.advanceTimersByTimeAsync(4_900);
    expect(lobby().battlesStatus['7']?.value).toBe('Last seats');
    await jest.advanceTimersByTimeAsync(200);
    expect(lobby().battlesStatus['7']).toBeUndefined();
  });

  test('goes at once when the server sends none', async () => {
    handleTemplateUpdate([status(60)]);
    handleTemplateUpdate([status(0, '')]);
    await jest.advanceTimersByTimeAsync(1);
    expect(lobby().battlesStatus['7']).toBeUndefined();
  });

  test('comes along with the tiles as well', async () => {
    const templateUpdate = { field: 'status', value: 'Filling fast', displayTime: 2 };
    const battleTileList = [{ battleID: 7, templateUpdate }, { battleID: 0 }, { battleID: 8 }];
    const reply = encodeRestPayload('GameSelectResponse', { battleTileList });
    sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, decodeRestPayload('GameSelectResponse', reply));
    expect(Object.keys(lobby().battles)).toEqual(['7', '8']);
    expect(Object.keys(lobby().battlesStatus)).toEqual(['7']);
    // News that was faster than the next reply.
    handleTemplateUpdate([{ ...status(1), templateId: '8' }]);
    sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, decodeRestPayload('GameSelectResponse', reply));
    expect(Object.keys(lobby().battlesStatus)).toEqual(['7', '8']);
    await jest.advanceTimersByTimeAsync(2_100);
    expect(lobby().battlesStatus['7']).toBeUndefined();
  });
});

test("a logout clears the game's slices and keeps the phone's downloads", () => {
  sendAction(GLOBAL_ACTIONS.CLEAR_APP);
  const fresh = store.getState();
  sendAction(TAB_ACTIONS.TAB_CHANGE, 2);
  sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status: 20, isRunning: true });
  sendAction(TOURNAMENT_ACTIONS.CLEAR_LAUNCH);
  updateDialogAction('CANCEL_SEARCH');
  sendAction(ASSET_STORE_ACTIONS.UPDATE_ASSET_STORE, { EMOJI: DataState.Loading });
  expect(store.getState().gameSearch.status).toBe('RESUME_GAME');
  sendAction(GLOBAL_ACTIONS.CLEAR_APP);
  expect(store.getState()).toEqual({ ...fresh, assetStore: { EMOJI: DataState.Loading } });
});

test('a bye, then the next round', () => {
  const tourInfo = {
    gameId: 1,
    iconUrl: '',
    gameName: '',
    tournamentName: '',
    roundName: '2',
    tournamentId: 5,
    prizeAmount: 9,
  };
  const bye = { currentRound: '1', nextRound: '2', timeToStart: 1, tourInfo, uniqueId: 'u', notificationTime: 1 };
  sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, { tourInfo, timeToStart: 60_000 });
  sendAction(TOURNAMENT_ACTIONS.BYE_INFO, bye);
  expect(store.getState().tournament).toMatchObject({ gotBye: true, showFloatingInfo: false, tournamentByeInfo: bye });
  sendAction(TOURNAMENT_ACTIONS.ROUND_LAUNCH_INFO, { battleUrl: '/table', tourInfo });
  expect(store.getState().tournament).toMatchObject({ gotBye: false, showFloatingInfo: true, tournamentByeInfo: {} });

  // The open table stays, whatever is told of another tournament.
  const other = { ...tourInfo, tournamentId: 6 };
  sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, { tourInfo: other, timeToStart: 60_000 });
  sendAction(TOURNAMENT_ACTIONS.BYE_INFO, { ...bye, tourInfo: other });
  expect(store.getState().tournament.tournamentRoundInfo).toMatchObject({ battleUrl: '/table', tourInfo });
});
