import { permissions } from './permissions.web';
import { getPosition } from './position';

jest.mock('./position');

test.each([
  ['after a question, which may come again', 2_000, 'prompt', 'denied'],
  ['after a question, which the browser remembers', 2_000, 'denied', 'never_ask_again'],
  ['at once, so that nobody was asked', 5, 'prompt', 'never_ask_again'],
  ['at once, while it was being allowed elsewhere', 5, 'granted', 'granted'],
])('a browser refuses the position %s', async (_, afterMs, stateThen, answer) => {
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
