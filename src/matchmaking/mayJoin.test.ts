import { AppState, type AppStateStatus } from 'react-native';
import { mayJoin } from './mayJoin';

const mockTile = { battleID: 7, entryValue: 40, walletApplied: 10 };
let mockWaitMs = 0;
jest.mock('@/src/network/lobbyCalls', () => ({
  ...jest.requireActual('@/src/network/lobbyCalls'),
  fetchGames: async () => {
    await new Promise((resolve) => setTimeout(resolve, mockWaitMs));
    return { isError: false, data: { battleTileList: [mockTile] } };
  },
}));
const mockTold: string[] = [];
jest.mock('@/device/messages', () => ({
  ...jest.requireActual('@/device/messages'),
  showToast: (text: string) => mockTold.push(text),
}));

function turn(state: AppStateStatus) {
  AppState.currentState = state;
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
}

test('a lobby that does not answer holds nobody up for long', async () => {
  jest.useFakeTimers();
  mockWaitMs = 10_000;
  const answer = mayJoin(7, mockTile, Date.now());
  await jest.advanceTimersByTimeAsync(5_000);
  expect(await answer).toBe(true);
  await jest.advanceTimersByTimeAsync(mockWaitMs);
  mockWaitMs = 0;
  jest.useRealTimers();
});

test.each([
  ['costs what was seen', mockTile, 0, undefined],
  ['costs more by now', { entryValue: 5 }, 0, 'The entry fee has changed to ₹40.'],
  ['takes more cash by now', { entryValue: 40, walletApplied: 30 }, 0, 'Your discount credits now pay ₹10'],
  ['was begun before a short look elsewhere', mockTile, 5_000, undefined],
  ['was begun before the phone was put away', mockTile, 600_000, 'You were away for a while.'],
])('a search that %s', async (_, seenFee, awayMs, told) => {
  jest.useFakeTimers();
  mockTold.length = 0;
  if (awayMs) turn('background');
  let answer: boolean | undefined;
  void mayJoin(7, seenFee, Date.now()).then((may) => {
    answer = may;
  });
  await jest.advanceTimersByTimeAsync(awayMs);
  // Nobody pays unseen.
  if (awayMs) expect(answer).toBeUndefined();
  turn('active');
  await jest.advanceTimersByTimeAsync(1_000);
  expect(answer).toBe(told === undefined);
  expect(mockTold).toEqual(told ? [expect.stringContaining(told)] : []);
  jest.useRealTimers();
});
