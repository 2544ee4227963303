import { AppState } from 'react-native';
import { LONG_MS, SHORT_MS, shownMessages, showToast } from './messages';

const toast = () => shownMessages().toast?.text;

test('a message goes once it was seen, and only then makes room for the next', async () => {
  jest.useFakeTimers();
  AppState.currentState = 'background';
  showToast('You cannot withdraw today', { durationMs: LONG_MS });
  showToast('Copied');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(toast()).toBe('You cannot withdraw today');
  AppState.currentState = 'active';
  await jest.advanceTimersByTimeAsync(SHORT_MS);
  expect(toast()).toBe('Copied');
  await jest.advanceTimersByTimeAsync(SHORT_MS);
  expect(toast()).toBeUndefined();
});
