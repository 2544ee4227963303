import { act, renderHook } from '@testing-library/react-native';
import { playersOn } from './playersOnMap';
import { useStateMap } from './useStateMap';

jest.useFakeTimers();

test('the map moves at most once every five seconds, to the latest number of players', async () => {
  const input = (playerCount: number) => ({
    home: 'goa',
    restrictedStates: '',
    playerCount,
    frame: { width: 360, height: 500 },
  });
  const { result, rerender } = await renderHook(useStateMap, { initialProps: input(4) });
  const shown = () => playersOn(result.current);
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  await wait(2_000);
  expect([shown(), result.current.isIntroOver]).toEqual([1, true]);
  await wait(500);
  expect(shown()).toBe(4);
  await rerender(input(9));
  await rerender(input(6));
  await wait(4_900);
  expect(shown()).toBe(4);
  await wait(100);
  expect(shown()).toBe(6);
  // No move is pending any more, so the next change is shown immediately.
  await wait(5_000);
  // The player always counts, even if the server's number doesn't include them yet.
  await rerender(input(0));
  expect(shown()).toBe(1);
});
