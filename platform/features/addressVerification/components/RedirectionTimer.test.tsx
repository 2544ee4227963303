/*
 * Runs a two-second countdown under fake timers while a mocked focus flag changes between renders,
 * to show that time spent behind another screen doesn't count.
 */
import { act, render, screen } from '@testing-library/react-native';
import { RedirectionTimer } from './RedirectionTimer';

/**
 * Jest lifts `jest.mock` above this line and lets its factory use outer variables only if their
 * names start with "mock".
 */
let mockIsFocused = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsFocused,
}));

test('the countdown pauses behind another screen, and the player is redirected after returning', async () => {
  jest.useFakeTimers();
  const redirect = jest.fn();
  const timer = () => <RedirectionTimer seconds={2} navigate={redirect} />;
  await render(timer());
  const wait = async (ms: number, place: 'in front' | 'behind another screen') => {
    mockIsFocused = place === 'in front';
    await screen.rerender(timer());
    // Each second's timer starts only after the previous second has rendered.
    for (let elapsed = 0; elapsed < ms; elapsed += 500) await act(() => jest.advanceTimersByTimeAsync(500));
  };
  // The countdown goes from 2 to 1 here, stays at 1 for the next five seconds, and reaches 0 in
  // the last one.
  await wait(1_000, 'in front');
  await wait(5_000, 'behind another screen');
  expect(screen.getByText('00:01')).toBeVisible();
  expect(redirect).not.toHaveBeenCalled();
  await wait(1_000, 'in front');
  expect(redirect).toHaveBeenCalledTimes(1);
});
