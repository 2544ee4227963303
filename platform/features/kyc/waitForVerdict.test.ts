import { documentPolling } from './calls';
import { waitForVerdict } from './waitForVerdict';

jest.mock('./calls', () => ({ documentPolling: jest.fn() }));
const poll = jest.mocked(documentPolling);

beforeEach(() => jest.useFakeTimers());

function startPolling(limitMs = 45_000) {
  const onSlow = jest.fn();
  const onVerdict = jest.fn();
  const stop = waitForVerdict({ taskId: '7', startedAt: Date.now(), limitMs, onSlow, onVerdict });
  return { onSlow, onVerdict, stop };
}
/** Mocks the responses by their status. The last one is repeated. */
function mockStatuses(...statuses: (number | undefined)[]) {
  poll.mockReset();
  poll.mockImplementation(async () => ({ status: statuses.length > 1 ? statuses.shift() : statuses[0] }));
}

test.each([
  ['successful in the third response', [0, undefined, 4], 45_000, 'verified', 3, false],
  ['rejected immediately', [5], 45_000, 'rejected', 1, false],
  ['pending until the time limit', [0], 45_000, 'too late', 6, true],
  ['pending with a long time limit', [0], 600_000, 'too late', 7, true],
])('a verification that is %s', async (_what, statuses, limitMs, verdict, requests, isSlow) => {
  mockStatuses(...statuses);
  const { onSlow, onVerdict } = startPolling(limitMs);
  await jest.advanceTimersByTimeAsync(120_000);
  expect(onVerdict.mock.calls).toEqual([[verdict]]);
  expect(poll).toHaveBeenCalledTimes(requests);
  expect(onSlow).toHaveBeenCalledTimes(isSlow ? 1 : 0);
});

test('polling does not wait for responses, and a late response changes nothing', async () => {
  poll.mockReset();
  poll.mockImplementation(
    () => new Promise((resolve) => setTimeout(() => resolve({ status: poll.mock.calls.length > 2 ? 5 : 4 }), 15_000)),
  );
  const { onVerdict } = startPolling();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(onVerdict.mock.calls).toEqual([['verified']]);
  expect(poll).toHaveBeenCalledTimes(2);
});

test('polling stops when the screen closes', async () => {
  mockStatuses(4);
  const { onVerdict, stop } = startPolling();
  stop();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(onVerdict).not.toHaveBeenCalled();
  expect(poll).toHaveBeenCalledTimes(1);
});
