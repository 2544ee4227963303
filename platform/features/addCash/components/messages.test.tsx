import { act, render } from '@testing-library/react-native';
import { setAppState } from '@/jest/setAppState';
import { FlashMessage } from './FlashMessage';
import { MessagePopUp } from './MessagePopUp';

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['FlashMessage', (done: () => void) => <FlashMessage message="No" messageType="ERROR" onAnimationComplete={done} />],
  ['MessagePopUp', (done: () => void) => <MessagePopUp msg="No" type="ERROR" onDone={done} />],
])('%s waits while the app is in the background, then closes automatically', (_name, view) => {
  const done = jest.fn();
  render(view(done));
  pass(1_000);
  act(() => setAppState('background'));
  pass(60_000);
  act(() => setAppState('active'));
  pass(2_000);
  expect(done).not.toHaveBeenCalled();
  pass(3_000);
  pass(500);
  expect(done).toHaveBeenCalledTimes(1);
});
