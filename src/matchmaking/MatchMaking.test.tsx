import { act, fireEvent, render, screen } from '@testing-library/react-native';
import axios from 'axios';
import { Provider } from 'react-redux';
import { JOIN_STATUS_CODES, MATCH_STATUS } from '@/protocol/lobbyValues';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { resetToHome, resetToScreen } from '@/src/core/navigation';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { LOBBY_ACTIONS } from '@/src/lobby/state/cashGame';
import MatchMaking from './MatchMaking';
import { MATCH_MAKING_ACTIONS } from './state/gameSearch';

jest.mock('@/src/core/navigation', () => ({ resetToHome: jest.fn(), resetToScreen: jest.fn() }));
jest.mock('@/src/gameTable/GameTableScreen.lazy', () => ({ GameTableScreen: { preload: () => {} } }));

const renderSearch = () =>
  render(
    <Provider store={store}>
      <MatchMaking route={{ params: { battleId: 7 } } as never} navigation={{} as never} />
    </Provider>,
  );

test.each([
  // Here the player is told that the buy-in is refunded, so they must not be charged for a match.
  {
    outcome: 'needs all players is left, and its match does not open',
    allUsersRequiredToStart: true,
    expectedLeaves: 1,
    expectedTables: 0,
  },
  {
    outcome: 'can start without the player goes on, and its match opens',
    allUsersRequiredToStart: false,
    expectedLeaves: 0,
    expectedTables: 1,
  },
])('after a long connection loss, a search that $outcome', async (testCase) => {
  const { allUsersRequiredToStart, expectedLeaves, expectedTables } = testCase;
  jest.useFakeTimers();
  jest.mocked(resetToScreen).mockClear();
  const request = jest
    .spyOn(axios, 'request')
    .mockReset()
    .mockReturnValue(new Promise(() => {}));
  const leavesSent = () => request.mock.calls.filter(([{ url }]) => url?.endsWith('battleLeave')).length;
  const battleTileList = [
    { battleID: 7, entryValue: 10, numberOfPlayers: 2, prizeBreakup: [], allUsersRequiredToStart },
  ];
  sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, { battleTileList } as never);
  sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status: MATCH_STATUS.SEARCHING });
  await renderSearch();
  await act(async () => uiEventBus.emit(EM_UI_EVENTS.NETWORK_MODAL, { popupVisible: true, from: 'lobbyOnClose' }));
  // Let the dialog's countdown run out: second by second, since it renders after each one.
  for (let second = 0; second < 20; second++) await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(screen.queryByText('No internet!')).not.toBeNull();
  expect(leavesSent()).toBe(expectedLeaves);
  await act(async () => sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status: MATCH_STATUS.MATCH_FOUND }));
  await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(resetToScreen).toHaveBeenCalledTimes(expectedTables);
  // Leaves the search, even if that was already requested: the first request may have been lost.
  await act(async () => fireEvent.press(screen.getByText('Go to lobby')));
  expect(leavesSent()).toBe(expectedLeaves + 1);
  expect(resetToHome).toHaveBeenCalled();
});

test('if a cancellation fails, the player can cancel again without waiting for the countdown', async () => {
  jest.useFakeTimers();
  const locked = { status: 200, data: { data: { statusCode: JOIN_STATUS_CODES.USER_LOCK_FAILED } } };
  jest.spyOn(axios, 'request').mockReset().mockResolvedValue(locked);
  const battleTemplate = { templateId: '7', cancellationDelay: 2 } as never;
  sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status: MATCH_STATUS.SEARCHING, battleTemplate });
  await renderSearch();
  const isCountingDown = () => screen.queryByText('Cancel in..') !== null;
  expect(isCountingDown()).toBe(true);
  for (let second = 0; second < 3; second++) await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(isCountingDown()).toBe(false);
  await act(async () => sendAction(MATCH_MAKING_ACTIONS.CANCEL_SEARCH));
  expect(screen.queryByLabelText('Cancel search')).not.toBeNull();
  expect(isCountingDown()).toBe(false);
});
