import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { MATCH_STATUS } from '@/protocol/lobbyValues';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { MATCH_MAKING_ACTIONS } from '@/src/matchmaking/state/gameSearch';
import { MatchCancelled } from './MatchCancelled';

const mockOpened: string[] = [];
jest.mock('@/src/matchmaking/openSearch', () => ({
  openSearch: (id: string) => mockOpened.push(`new search ${id}`),
  openRunningSearch: (id: string) => mockOpened.push(`running search ${id}`),
}));

const battleTemplate = { templateId: '7', entryFee: 10 };
/** Handles a status from the server. With `isRunning`, a found match has already begun. */
const setStatus = (status: MATCH_STATUS) =>
  act(() => sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status, battleTemplate, isRunning: true } as never));

test('a search that the player has started in another window is joined, not paid for again', () => {
  setStatus(MATCH_STATUS.MATCH_FOUND);
  // The dialog itself starts a new search only after its countdown.
  render(<MatchCancelled />, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  expect(mockOpened).toEqual([]);
  setStatus(MATCH_STATUS.SEARCHING);
  expect(mockOpened).toEqual(['running search 7']);
});
