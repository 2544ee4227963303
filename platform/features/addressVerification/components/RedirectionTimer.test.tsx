import { act, render, screen } from '@testing-library/react-native';
import { RedirectionTimer } from './RedirectionTimer';

let mockIsInFront = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsInFront,
}));

test('the seconds behind another screen do not count, and the player is led on after the return', async () => {
  jest.useFakeTimers();
  const goOn = jest.fn();
  const timer = () => <RedirectionTimer seconds={2} navigate={goOn} />;
  await render(timer());
  const show = async (isInFront: boolean, ms: number) => {
    mockIsInFront = isInFront;
    await screen.rerender(timer());
    // Each second begins once the one before is drawn.
    for (let passed = 0; passed < ms; passed += 500) await act(() => jest.advanceTimersByTimeAsync(500));
  };
  await show(true, 1_000);
  await show(false, 5_000);
  expect(screen.getByText('00:01')).toBeVisible();
  expect(goOn).not.toHaveBeenCalled();
  await show(true, 1_000);
  expect(goOn).toHaveBeenCalledTimes(1);
});
