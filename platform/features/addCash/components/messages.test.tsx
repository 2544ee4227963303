import { act, render } from '@testing-library/react-native';
import { setAppState } from '@/jest/setAppState';
import { ErrorComponent } from './ErrorComponent';
import { FlashMessage } from './FlashMessage';
import { MessagePopUp } from './MessagePopUp';
import { PaymentProgress } from './PaymentProgress';

jest.mock('@/device/reachability', () => ({ onReachability: () => () => {} }));

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [
    'FlashMessage',
    (onDone: () => void) => <FlashMessage message="Payment failed" messageType="ERROR" onAnimationComplete={onDone} />,
  ],
  ['MessagePopUp', (onDone: () => void) => <MessagePopUp msg="Payment failed" type="ERROR" onDone={onDone} />],
])('%s waits while the app is in the background, then closes automatically', (_name, renderMessage) => {
  const onDone = jest.fn();
  render(renderMessage(onDone));
  wait(1_000);
  act(() => setAppState('background'));
  wait(60_000);
  act(() => setAppState('active'));
  wait(2_000);
  // Visible for three seconds so far, without the time in the background.
  expect(onDone).not.toHaveBeenCalled();
  // Enough for the longer one of the two, and for the animation after it.
  wait(3_000);
  wait(500);
  expect(onDone).toHaveBeenCalledTimes(1);
});

test('a payment shows only a spinner if it ends within half a second, and says what it is waiting for after that', () => {
  const { queryByText } = render(<PaymentProgress text="In progress" onLeave={() => {}} />);
  wait(499);
  expect(queryByText('In progress')).toBeNull();
  wait(1);
  expect(queryByText('In progress')).not.toBeNull();
});

test('a part of add cash that failed to load is loaded again when the player returns after a while', () => {
  const onRetry = jest.fn();
  render(<ErrorComponent msg="Failed" onRetry={onRetry} />);
  act(() => setAppState('background'));
  wait(60_000);
  act(() => setAppState('active'));
  expect(onRetry).toHaveBeenCalledTimes(1);
});
