import { AppState, type AppStateStatus } from 'react-native';
import { SHORT_MS, shownMessages, showToast } from './messages';

const toasts = () => shownMessages().toasts.map(({ text }) => text);

function turn(state: AppStateStatus) {
  AppState.currentState = state;
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
}

test('messages come at once and keep nobody back, and each goes once it could be read', async () => {
  jest.useFakeTimers();
  turn('background');
  showToast('Your payment has gone through');
  await jest.advanceTimersByTimeAsync(60_000);
  turn('active');
  await jest.advanceTimersByTimeAsync(SHORT_MS / 2);
  showToast('Copied');
  showToast('Copied');
  expect(toasts()).toEqual(['Your payment has gone through', 'Copied']);
  await jest.advanceTimersByTimeAsync(SHORT_MS / 2);
  expect(toasts()).toEqual(['Copied']);
  await jest.advanceTimersByTimeAsync(SHORT_MS);
  expect(toasts()).toEqual([]);
});
