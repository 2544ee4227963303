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

test.each([
  ['today', new Date(2026, 0, 5, 18, 30), 25, 'Refund until 6:30 PM'],
  ['on another day', new Date(2026, 0, 6, 18, 30), 25, 'Refund until 06 Jan, 6:30 PM'],
  ['today, for a free tournament,', new Date(2026, 0, 5, 18, 30), 0, undefined],
])('if the registration ends %s, the note beside "Unregister" is right', (_, end, entryFee, note) => {
  jest.useFakeTimers({ now: new Date(2026, 0, 5, 12) });
  const tournament = {
    tournamentId: 1,
    desc: { state: TournamentState.REGISTRATION_STARTED },
    userInfo: { userState: UserTournamentState.JOINED },
    prizeInfo: { entryFee },
    scheduleInfo: { registrationEndTime: String(end.getTime()) },
  };
  render(<TournamentCTA isDetail tournament={tournament as CasualTournament} />);
  expect(screen.getByText('Unregister')).toBeTruthy();
  expect(screen.queryByText(/Refund/)?.props.children).toBe(note);
});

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
