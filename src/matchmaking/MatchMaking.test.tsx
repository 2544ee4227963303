import { act, fireEvent, render, screen } from '@testing-library/react-native';
import axios from 'axios';
import { Provider } from 'react-redux';
import { MATCH_STATUS } from '@/protocol/lobbyValues';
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

test.each([
  // The player is told that the buy-in is refunded.
  ['needs all players is left, and its match does not open', true, 1, 0],
  ['can start without the player goes on, and its match opens', false, 0, 1],
])('after a long connection loss, a search that %s', async (_, allUsersRequiredToStart, leaves, tables) => {
  jest.useFakeTimers();
  jest.mocked(resetToScreen).mockClear();
  const sent = jest
    .spyOn(axios, 'request')
    .mockReset()
    .mockReturnValue(new Promise(() => {}));
  const leavesSent = () => sent.mock.calls.filter(([{ url }]) => url?.endsWith('battleLeave')).length;
  const battleTileList = [
    { battleID: 7, entryValue: 10, numberOfPlayers: 2, prizeBreakup: [], allUsersRequiredToStart },
  ];
  sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, { battleTileList } as never);
  sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status: MATCH_STATUS.SEARCHING });
  await render(
    <Provider store={store}>
      <MatchMaking route={{ params: { battleId: 7, seen: false } } as never} navigation={{} as never} />
    </Provider>,
  );
  await act(async () => uiEventBus.emit(EM_UI_EVENTS.NETWORK_MODAL, { popupVisible: true, from: 'lobbyOnClose' }));
  for (let second = 0; second < 20; second++) await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(screen.queryByText('No internet!')).not.toBeNull();
  expect(leavesSent()).toBe(leaves);
  await act(async () => sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status: MATCH_STATUS.MATCH_FOUND }));
  await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(resetToScreen).toHaveBeenCalledTimes(tables);
  await act(async () => fireEvent.press(screen.getByText('Go to lobby')));
  expect(leavesSent()).toBe(leaves + 1);
  expect(resetToHome).toHaveBeenCalled();
});
