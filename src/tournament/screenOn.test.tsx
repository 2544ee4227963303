import { act, render } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { sendAction } from '@/src/core/sendAction';
import { store, useShallowSelector } from '@/src/core/store';
import { GAME_TABLE_ACTIONS } from '@/src/gameTable/engine/gameTableSlice';
import { gameTableVariables } from '@/src/gameTable/engine/gameTableVariables';
import { RoundHorizontalCarousal } from '@/src/gameTable/result/RoundHorizontalCarousal';
import { SearchCountDown } from '@/src/matchmaking/SearchCountDown';
import { TournamentBye } from './dialogs/TournamentBye';
import { RoundCard } from './RoundCard';
import { TOURNAMENT_ACTIONS } from './state/tournament';

const mockReasons = new Set<string>();
jest.mock('expo-keep-awake', () => ({
  activateKeepAwakeAsync: async (reason: string) => void mockReasons.add(reason),
  deactivateKeepAwake: async (reason: string) => void mockReasons.delete(reason),
}));

const WAIT_MS = 40_000;

const Search = () => <SearchCountDown endTime={Date.now() + WAIT_MS} />;
const Card = () => useShallowSelector(({ tournament }) => tournament.showFloatingInfo) && <RoundCard />;
function Bye() {
  const [isOpen, setIsOpen] = useState(true);
  return isOpen && <TournamentBye data={{ timeToStart: WAIT_MS }} onClose={() => setIsOpen(false)} />;
}

test.each([
  { place: 'in a search', Countdown: Search },
  { place: "on the result page of a tournament's round", Countdown: RoundHorizontalCarousal },
  { place: "with the card of a tournament's round", Countdown: Card },
  { place: 'with a bye', Countdown: Bye },
])('the screen stays on for a player who waits $place, until the countdown ends', async ({ Countdown }) => {
  jest.useFakeTimers();
  gameTableVariables.GameStateReceivedAt = Date.now();
  sendAction(GAME_TABLE_ACTIONS.CLEAR_AND_UPDATE_STORE, {
    userInfo: { playerId: 1 },
    tournamentInfo: { id: 5, totalRounds: 3, currentRoundNo: 1, nextRoundDelay: WAIT_MS },
    gameResult: { endTournamentInfo: { playerInfo: [{ playerId: 1, isQualifies: true }] } },
  } as never);
  sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, { timeToStart: WAIT_MS, notificationTime: Date.now() });
  await render(<Countdown />, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  // Second by second, since a dialog renders its content after the first one.
  for (let second = 2; second < WAIT_MS / 1_000; second++) await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(mockReasons.size).toBe(1);
  for (let second = 0; second < 4; second++) await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(mockReasons.size).toBe(0);
});
