import { GAME_ID } from '@/src/core/constants/GAME_ID';
import { fetchGames } from '@/src/network/lobbyCalls';
import { prefetchBattles, refreshBattles } from './fetchGameDetail';

jest.mock('@/src/network/lobbyCalls', () => ({
  fetchGames: jest.fn(),
  reportCall: (_actions: unknown, call: () => void) => call(),
}));

const openLobby = () => refreshBattles(GAME_ID.VEVO);

test('a lobby that opens just after the battles were requested in advance sends no request; later ones do', () => {
  jest.useFakeTimers();
  prefetchBattles();
  openLobby();
  expect(fetchGames).toHaveBeenCalledTimes(1);
  openLobby();
  expect(fetchGames).toHaveBeenCalledTimes(2);

  // This request was sent too early, so the lobby sends its own as well.
  prefetchBattles();
  jest.advanceTimersByTime(5_000);
  openLobby();
  expect(fetchGames).toHaveBeenCalledTimes(4);
});
