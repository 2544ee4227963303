import { setAppState } from '@/jest/setAppState';
import { SHORT_MS, shownMessages, showToast } from './messages';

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
