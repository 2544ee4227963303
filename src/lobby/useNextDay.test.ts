import { act, renderHook } from '@testing-library/react-native';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { fetchGameDetail } from './state/fetchGameDetail';
import { useNextDay } from './useNextDay';

jest.mock('@react-navigation/native', () => ({ useFocusEffect: require('react').useEffect }));
jest.mock('./state/fetchGameDetail', () => ({ fetchGameDetail: jest.fn() }));

const battle = (freeBattlesRemaining: number, currentTime = String(Date.now())) =>
  ({ entryValue: 0, freeBattlesRemaining, currentTime }) as BattleTile;
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const asked = () => jest.mocked(fetchGameDetail).mock.calls.length;

beforeEach(() => {
  jest.mocked(fetchGameDetail).mockClear();
  jest.useFakeTimers({ now: Date.parse('2026-12-31T23:59:50+05:30') });
});
afterEach(() => jest.useRealTimers());

test('who has used up the free battles gets the new ones at midnight in India, also after a lost answer', () => {
  let tiles = [battle(0)];
  const { rerender } = renderHook(() => useNextDay(1, tiles));
  pass(10_000);
  expect(asked()).toBe(0);
  pass(5_000);
  expect(asked()).toBe(1);
  pass(30_000);
  expect(asked()).toBe(2);
  tiles = [battle(0)];
  rerender(undefined);
  pass(12 * 3_600_000);
  expect(asked()).toBe(2);
});

test.each([
  ['no battle is used up', () => battle(3)],
  ['the server does not say when it has answered', () => battle(0, '')],
])('nothing is asked at midnight where %s', (_case, tile) => {
  renderHook(() => useNextDay(1, [tile()]));
  pass(60_000);
  expect(asked()).toBe(0);
});
