import { fetchGames } from '@/src/network/lobbyCalls';
import { prefetchBattles, refreshBattles } from './fetchGameDetail';

jest.mock('@/src/network/lobbyCalls', () => ({
  fetchGames: jest.fn(),
  reportCall: (_actions: unknown, call: () => void) => call(),
}));

test('the lobby uses battles requested in advance; later visits, and a late one, send a new request', () => {
  jest.useFakeTimers();
  prefetchBattles();
  refreshBattles(1);
  expect(fetchGames).toHaveBeenCalledTimes(1);
  refreshBattles(1);
  expect(fetchGames).toHaveBeenCalledTimes(2);

  prefetchBattles();
  jest.advanceTimersByTime(5_000);
  refreshBattles(1);
  expect(fetchGames).toHaveBeenCalledTimes(4);
});
