import { documentPolling } from './calls';
import { waitForVerdict } from './waitForVerdict';

jest.mock('./calls', () => ({ documentPolling: jest.fn() }));
const poll = jest.mocked(documentPolling);

beforeEach(() => jest.useFakeTimers());

function started(limitMs = 45_000) {
  const onSlow = jest.fn();
  const onVerdict = jest.fn();
  const stop = waitForVerdict({ taskId: '7', startedAt: Date.now(), limitMs, onSlow, onVerdict });
  return { onSlow, onVerdict, stop };
}
/** The answers by their status; the last one stays. */
function answering(...statuses: (number | undefined)[]) {
  poll.mockReset();
  poll.mockImplementation(async () => ({ status: statuses.length > 1 ? statuses.shift() : statuses[0] }));
}

test.each([
  ['verified with the third answer', [0, undefined, 4], 45_000, 'verified', 3, false],
  ['rejected at once', [5], 45_000, 'rejected', 1, false],
  ['pending until the time is up', [0], 45_000, 'too late', 6, true],
  ['pending with much time', [0], 600_000, 'too late', 7, true],
])('%s', async (_what, statuses, limitMs, verdict, requests, isSlow) => {
  answering(...statuses);
  const { onSlow, onVerdict } = started(limitMs);
  await jest.advanceTimersByTimeAsync(120_000);
  expect(onVerdict.mock.calls).toEqual([[verdict]]);
  expect(poll).toHaveBeenCalledTimes(requests);
  expect(onSlow).toHaveBeenCalledTimes(isSlow ? 1 : 0);
});

test('requests do not wait for answers, and a late answer changes nothing', async () => {
  poll.mockReset();
  poll.mockImplementation(
    () => new Promise((resolve) => setTimeout(() => resolve({ status: poll.mock.calls.length > 2 ? 5 : 4 }), 15_000)),
  );
  const { onVerdict } = started();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(onVerdict.mock.calls).toEqual([['verified']]);
  expect(poll).toHaveBeenCalledTimes(2);
});

test('nothing runs on once the screen has gone', async () => {
  answering(4);
  const { onVerdict, stop } = started();
  stop();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(onVerdict).not.toHaveBeenCalled();
  expect(poll).toHaveBeenCalledTimes(1);
});
