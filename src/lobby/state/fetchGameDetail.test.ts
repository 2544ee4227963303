import { fetchGames } from '@/src/network/lobbyCalls';
import { fetchBattlesAhead, visitBattles } from './fetchGameDetail';

jest.mock('@/src/network/lobbyCalls', () => ({
  fetchGames: jest.fn(),
  reportCall: (_actions: unknown, call: () => void) => call(),
}));

test('the lobby takes the answer that was asked for ahead of it; each later visit, and a late one, asks anew', () => {
  jest.useFakeTimers();
  fetchBattlesAhead();
  visitBattles(1);
  expect(fetchGames).toHaveBeenCalledTimes(1);
  visitBattles(1);
  expect(fetchGames).toHaveBeenCalledTimes(2);

  fetchBattlesAhead();
  jest.advanceTimersByTime(5_000);
  visitBattles(1);
  expect(fetchGames).toHaveBeenCalledTimes(4);
});
