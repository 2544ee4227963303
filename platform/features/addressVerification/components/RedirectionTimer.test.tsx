import { act, render, screen } from '@testing-library/react-native';
import { RedirectionTimer } from './RedirectionTimer';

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
  const show = async (isFocused: boolean, ms: number) => {
    mockIsFocused = isFocused;
    await screen.rerender(timer());
    // Each second's timer starts only after the previous second has rendered.
    for (let elapsed = 0; elapsed < ms; elapsed += 500) await act(() => jest.advanceTimersByTimeAsync(500));
  };
  await show(true, 1_000);
  await show(false, 5_000);
  expect(screen.getByText('00:01')).toBeVisible();
  expect(redirect).not.toHaveBeenCalled();
  await show(true, 1_000);
  expect(redirect).toHaveBeenCalledTimes(1);
});
