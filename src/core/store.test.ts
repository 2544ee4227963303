import type { TemplateUpdate } from '@/protocol/lobbyRecords';
import { decodeRestPayload, encodeRestPayload } from '@/protocol/lobbyRest';
import { MATCH_STATUS } from '@/protocol/lobbyValues';
import { ASSET_STORE_ACTIONS } from '@/src/gameTable/engine/assetStore';
import { LOBBY_ACTIONS } from '@/src/lobby/state/cashGame';
import { handleTemplateUpdate } from '@/src/lobby/state/handleTemplateUpdate';
import { TAB_ACTIONS, TOURNAMENTS } from '@/src/lobby/state/tabs';
import { MATCH_MAKING_ACTIONS } from '@/src/matchmaking/state/gameSearch';
import { TOURNAMENT_ACTIONS } from '@/src/tournament/state/tournament';
import { DataState } from './DataState';
import { updateDialogAction } from './dialogs/lobbyDialogs';
import { GLOBAL_ACTIONS } from './globalActions';
import { sendAction } from './sendAction';
import { store } from './store';

const tourInfo = {
  gameId: 1,
  iconUrl: '',
  gameName: '',
  tournamentName: '',
  roundName: '2',
  tournamentId: 5,
  prizeAmount: 9,
};

const lobbyState = () => store.getState().cashGame;
/** The server's new status text for a battle, shown for some seconds. */
const statusUpdate = (displayTime: number, value = 'Filling fast'): TemplateUpdate => ({
  templateId: '7',
  field: 'status',
  value,
  displayTime,
});

describe("a battle tile's status text", () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('is shown for its display time, counted from the latest update', async () => {
    handleTemplateUpdate([statusUpdate(5)]);
    await jest.advanceTimersByTimeAsync(3_000);
    handleTemplateUpdate([statusUpdate(5, 'Last seats')]);
    await jest.advanceTimersByTimeAsync(4_900);
    expect(lobbyState().battlesStatus['7']?.value).toBe('Last seats');
    await jest.advanceTimersByTimeAsync(200);
    expect(lobbyState().battlesStatus['7']).toBeUndefined();
  });

  test('disappears immediately when the server sends an empty one', async () => {
    handleTemplateUpdate([statusUpdate(60)]);
    handleTemplateUpdate([statusUpdate(0, '')]);
    await jest.advanceTimersByTimeAsync(1);
    expect(lobbyState().battlesStatus['7']).toBeUndefined();
  });

  test('can also arrive together with the tiles', async () => {
    const templateUpdate = { field: 'status', value: 'Filling fast', displayTime: 2 };
    // A tile without an id is invalid and left out.
    const battleTileList = [{ battleID: 7, templateUpdate }, { battleID: 0 }, { battleID: 8 }];
    const reply = encodeRestPayload('GameSelectResponse', { battleTileList });
    sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, decodeRestPayload('GameSelectResponse', reply));
    expect(Object.keys(lobbyState().battles)).toEqual(['7', '8']);
    expect(Object.keys(lobbyState().battlesStatus)).toEqual(['7']);
    // An update that arrives before the next response.
    handleTemplateUpdate([{ ...statusUpdate(1), templateId: '8' }]);
    sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, decodeRestPayload('GameSelectResponse', reply));
    expect(Object.keys(lobbyState().battlesStatus)).toEqual(['7', '8']);
    await jest.advanceTimersByTimeAsync(2_100);
    expect(lobbyState().battlesStatus['7']).toBeUndefined();
  });
});

test("a logout resets the game's slices and keeps downloaded assets", () => {
  sendAction(GLOBAL_ACTIONS.CLEAR_APP);
  const fresh = store.getState();
  sendAction(TAB_ACTIONS.TAB_CHANGE, TOURNAMENTS);
  sendAction(TAB_ACTIONS.BATTLE_CHOICE_CHANGE, { variantIndex: 1 });
  sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status: MATCH_STATUS.MATCH_FOUND, isRunning: true });
  sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, { tourInfo, timeToStart: 60_000 });
  updateDialogAction('CANCEL_SEARCH');
  sendAction(ASSET_STORE_ACTIONS.UPDATE_ASSET_STORE, { EMOJI: DataState.Loading });
  // A match that is found while it is already running is one to resume.
  expect(store.getState().gameSearch.status).toBe('RESUME_GAME');
  sendAction(GLOBAL_ACTIONS.CLEAR_APP);
  expect(store.getState()).toEqual({ ...fresh, assetStore: { EMOJI: DataState.Loading } });
});

test('the invitation to the next round replaces the notice about a bye', () => {
  const bye = { currentRound: '1', nextRound: '2', timeToStart: 1, tourInfo, uniqueId: 'u', notificationTime: 1 };
  sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, { tourInfo, timeToStart: 60_000 });
  sendAction(TOURNAMENT_ACTIONS.BYE_INFO, bye);
  expect(store.getState().tournament).toMatchObject({ gotBye: true, showFloatingInfo: false, tournamentByeInfo: bye });
  sendAction(TOURNAMENT_ACTIONS.ROUND_LAUNCH_INFO, { battleUrl: '/table', tourInfo });
  expect(store.getState().tournament).toMatchObject({ gotBye: false, showFloatingInfo: true, tournamentByeInfo: {} });

  // Notifications of another tournament leave the open table as it is.
  const other = { ...tourInfo, tournamentId: 6 };
  sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, { tourInfo: other, timeToStart: 60_000 });
  sendAction(TOURNAMENT_ACTIONS.BYE_INFO, { ...bye, tourInfo: other });
  expect(store.getState().tournament.tournamentRoundInfo).toMatchObject({ battleUrl: '/table', tourInfo });
});
