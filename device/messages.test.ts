import { setAppState } from '@/jest/setAppState';
import { SHORT_MS, shownMessages, showSnackbar, showToast } from './messages';

const toasts = () => shownMessages().toasts.map(({ text }) => text);

test('toasts appear at once, equal ones only once, and close after the player has had time to read them', async () => {
  jest.useFakeTimers();
  setAppState('background');
  showToast('Your payment has gone through');
  // Time in the background doesn't count.
  await jest.advanceTimersByTimeAsync(60_000);
  setAppState('active');
  await jest.advanceTimersByTimeAsync(SHORT_MS / 2);
  showToast('Copied');
  showToast('Copied');
  expect(toasts()).toEqual(['Your payment has gone through', 'Copied']);
  await jest.advanceTimersByTimeAsync(SHORT_MS / 2);
  expect(toasts()).toEqual(['Copied']);
  await jest.advanceTimersByTimeAsync(SHORT_MS);
  expect(toasts()).toEqual([]);
});

test('a long text stays until it can be read, also if its message was to be short', async () => {
  jest.useFakeTimers();
  const text = 'The entry fee has changed to ₹50. Tap again to play.';
  showToast(text);
  showSnackbar(text, { durationMs: SHORT_MS });
  await jest.advanceTimersByTimeAsync(3_000);
  expect([toasts(), shownMessages().snackbar?.text]).toEqual([[text], text]);
  await jest.advanceTimersByTimeAsync(1_000);
  expect([toasts(), shownMessages().snackbar]).toEqual([[], undefined]);
});
