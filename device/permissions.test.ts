import { permissions } from './permissions.web';
import { getPosition } from './position';

jest.mock('./position');

test.each([
  ['after a dialog that may appear again', 2_000, 'prompt', 'denied'],
  ['after a dialog whose answer it remembers', 2_000, 'denied', 'never_ask_again'],
  ['at once, without a dialog', 5, 'prompt', 'never_ask_again'],
  ['at once, while the user allows it elsewhere', 5, 'granted', 'granted'],
])('classifies a location request that the browser refuses %s', async (_, afterMs, stateThen, answer) => {
  const query = jest.fn().mockResolvedValueOnce({ state: 'prompt' }).mockResolvedValue({ state: stateThen });
  Object.assign(globalThis, { navigator: { permissions: { query } } });
  jest.useFakeTimers();
  jest.mocked(getPosition).mockImplementation(async () => {
    jest.advanceTimersByTime(afterMs);
    return { state: 'failed', code: 1 };
  });
  expect(await permissions.request('location')).toBe(answer);
  jest.useRealTimers();
});
