import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { TOURNAMENT_ACTIONS } from '@/src/tournament/state/tournament';
import { GAME_TABLE_ACTIONS } from '../engine/gameTableSlice';
import { gameTableVariables } from '../engine/gameTableVariables';
import { RoundHorizontalCarousal } from './RoundHorizontalCarousal';

test('after a bye, the result of the round before counts down to the round that the player takes part in', async () => {
  gameTableVariables.GameStateReceivedAt = Date.now();
  sendAction(GAME_TABLE_ACTIONS.CLEAR_AND_UPDATE_STORE, {
    userInfo: { playerId: 1 },
    tournamentInfo: { id: 5, totalRounds: 3, currentRoundNo: 1, nextRoundDelay: 30_000 },
    gameResult: { endTournamentInfo: { playerInfo: [{ playerId: 1, isQualifies: true }] } },
  } as never);
  await render(<RoundHorizontalCarousal />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  expect(screen.queryByLabelText('00m 30s')).not.toBeNull();
  const bye = { tourInfo: { tournamentId: 5 }, timeToStart: 90_000, notificationTime: Date.now() };
  await act(async () => sendAction(TOURNAMENT_ACTIONS.BYE_INFO, bye as never));
  expect(screen.queryByLabelText('01m 30s')).not.toBeNull();
});
