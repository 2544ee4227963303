import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, type ViewProps } from 'react-native';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TournamentState, UserTournamentState } from '@/protocol/lobbyValues';
import { runExclusively } from './runningChanges';
import { TournamentCTA } from './TournamentCTA';

const bar = (userState: number) => {
  const desc = { state: TournamentState.REGISTRATION_STARTED };
  return <TournamentCTA isDetail tournament={{ tournamentId: 1, desc, userInfo: { userState } } as CasualTournament} />;
};

const isBlocking = ({ props }: { props: ViewProps }) => StyleSheet.flatten(props.style)?.pointerEvents !== 'none';
/** The guard that receives a touch of the bar, if any: the last one covers the others. */
const touchedGuard = () => screen.UNSAFE_queryAllByProps({ tabIndex: -1 }).findLast(isBlocking);

test('a player who goes on tapping after joining does not press "Unregister"', async () => {
  jest.useFakeTimers();
  render(bar(UserTournamentState.NOT_JOINED));
  await act(() => runExclusively('1', async () => screen.rerender(bar(UserTournamentState.JOINED))));
  for (let tap = 0; tap < 10; tap++) {
    expect(touchedGuard()).toBeDefined();
    fireEvent(touchedGuard(), 'touchStart');
    act(() => jest.advanceTimersByTime(200));
  }
  act(() => jest.advanceTimersByTime(1_000));
  expect(touchedGuard()).toBeUndefined();
});
