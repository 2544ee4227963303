import { permissions } from './permissions.web';
import { getPosition } from './position';

jest.mock('./position');

test.each([
  ['after a dialog that may appear again', 2_000, 'prompt', 'denied'],
  ['after a dialog whose answer it remembers', 2_000, 'denied', 'never_ask_again'],
  ['at once, without a dialog', 5, 'prompt', 'never_ask_again'],
  ["at once, while the user allows it in the browser's settings", 5, 'granted', 'granted'],
])(
  'classifies a location request that the browser refuses %s',
  async (_case, afterMs, stateAfterwards, expectedAnswer) => {
    const query = jest.fn().mockResolvedValueOnce({ state: 'prompt' }).mockResolvedValue({ state: stateAfterwards });
    Object.assign(globalThis, { navigator: { permissions: { query } } });
    jest.useFakeTimers();
    jest.mocked(getPosition).mockImplementation(async () => {
      jest.advanceTimersByTime(afterMs);
      const PERMISSION_DENIED = 1;
      return { state: 'failed', code: PERMISSION_DENIED };
    });
    expect(await permissions.request('location')).toBe(expectedAnswer);
    jest.useRealTimers();
  },
);
