import { MATCH_STATUS } from '@/protocol/lobbyValues';
import { GLOBAL_ACTIONS } from '@/src/core/globalActions';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { MATCH_MAKING_ACTIONS } from '@/src/matchmaking/state/gameSearch';
import { TOURNAMENT_ACTIONS } from '@/src/tournament/state/tournament';
import { isMatchAhead } from './isMatchAhead';

const tourInfo = { tournamentId: 5 } as never;
const BREAK_MS = 600_000;

test.each<{ player: string; isAhead: boolean; arrange: (now: number) => void }>([
  { player: 'a player in the lobby', isAhead: false, arrange: () => {} },
  {
    player: 'a player who has minimised a search',
    isAhead: true,
    arrange: () => sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status: MATCH_STATUS.SEARCHING }),
  },
  {
    player: 'a player in the break before a round',
    isAhead: true,
    arrange: (now) =>
      sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, { tourInfo, timeToStart: BREAK_MS, notificationTime: now }),
  },
  {
    player: 'a player with a bye',
    isAhead: true,
    arrange: (now) => sendAction(TOURNAMENT_ACTIONS.BYE_INFO, { tourInfo, notificationTime: now } as never),
  },
  {
    player: 'a player whose tournament has ended without a message',
    isAhead: false,
    arrange: (now) =>
      sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, { tourInfo, timeToStart: 0, notificationTime: now - BREAK_MS }),
  },
])('whether a match can open at any time for $player: $isAhead', ({ isAhead, arrange }) => {
  store.dispatch(GLOBAL_ACTIONS.CLEAR_APP());
  arrange(Date.now());
  expect(isMatchAhead(store.getState())).toBe(isAhead);
});
