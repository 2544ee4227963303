/*
 * Checks with fake time that the status line asks for a reload once the registration's opening or
 * end has passed, and not before.
 */
import { act, render } from '@testing-library/react-native';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import { TournamentStatusInfo } from './TournamentStatusInfo';

// The component reloads only on a focused screen, and no navigator is rendered here, so focus is
// faked.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const MINUTE = 60_000;

test.each([
  ['opens', TournamentState.LIVE, 1],
  ['ends', TournamentState.REGISTRATION_STARTED, 2],
])('a tournament is reloaded when its registration %s', async (_, state, minutes) => {
  // Must come before the times are computed, so that they and the component share the faked clock.
  jest.useFakeTimers();
  const inMinutes = (count: number) => String(Date.now() + count * MINUTE);
  const tournament = {
    desc: { state },
    scheduleInfo: {
      registrationOpenTime: inMinutes(1),
      registrationEndTime: inMinutes(2),
      tournamentStartTime: inMinutes(9),
    },
    userInfo: { userState: UserTournamentState.JOINED },
  } as CasualTournament;
  const refresh = jest.fn();
  await render(<TournamentStatusInfo tournament={tournament} refresh={refresh} isDetail />);
  // For the first row this stops at 58 s, and the next advance reaches 61 s, just past the opening
  // at 60 s.
  await act(() => jest.advanceTimersByTimeAsync(minutes * MINUTE - 2_000));
  expect(refresh).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(3_000));
  expect(refresh).toHaveBeenCalledTimes(1);
});
