import { act, render } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import type { SeenTerms } from '@/protocol/lobbyRecords';
import { MATCH_STATUS } from '@/protocol/lobbyValues';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { LOBBY_ACTIONS } from '@/src/lobby/state/cashGame';
import { openSearch } from '@/src/matchmaking/openSearch';
import { MATCH_MAKING_ACTIONS } from '@/src/matchmaking/state/gameSearch';
import { MatchCancelled } from './MatchCancelled';

const mockOpened: string[] = [];
jest.mock('@/src/core/navigation', () => ({
  resetToScreen: (_route: string, { battleId, seenTerms }: { battleId: string; seenTerms?: SeenTerms }) =>
    mockOpened.push(
      seenTerms ? `new search ${battleId} with ${seenTerms.credits} credits` : `running search ${battleId}`,
    ),
}));

const battleTemplate = { templateId: '7', entryFee: 10 };
const Wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

/** Handles a status from the server. With `isRunning`, a found match has already begun. */
const setStatus = (status: MATCH_STATUS) =>
  act(() => sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status, battleTemplate, isRunning: true } as never));

test('the rematch is on the terms of the cancelled match, although the lobby still shows credits that are spent', async () => {
  jest.useFakeTimers();
  const battleTileList = [{ battleID: 7, entryValue: 10, walletApplied: 4 }];
  sendAction(LOBBY_ACTIONS.FETCH_GAME_DETAIL.succeeded, { battleTileList } as never);
  openSearch(7, { fee: 10, credits: 0 });
  await setStatus(MATCH_STATUS.MATCH_FOUND);
  mockOpened.length = 0;
  const { unmount } = await render(<MatchCancelled />, { wrapper: Wrapper });
  for (let second = 0; second < 7; second++) await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(mockOpened).toEqual(['new search 7 with 0 credits']);
  await unmount();
  mockOpened.length = 0;
  jest.useRealTimers();
});

test('a search that the player has started in another window is joined, not paid for again', () => {
  setStatus(MATCH_STATUS.MATCH_FOUND);
  // The dialog itself starts a new search only after its countdown.
  render(<MatchCancelled />, { wrapper: Wrapper });
  expect(mockOpened).toEqual([]);
  setStatus(MATCH_STATUS.SEARCHING);
  expect(mockOpened).toEqual(['running search 7']);
});
