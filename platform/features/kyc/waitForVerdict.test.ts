import { KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';
import { documentPolling } from './calls';
import { waitForVerdict } from './waitForVerdict';

jest.mock('./calls', () => ({ documentPolling: jest.fn() }));
const poll = jest.mocked(documentPolling);
const { VERIFIED, REJECTED } = KYC_METHOD_STATUS;
const PENDING = 0;
/** A response without a status, because the request failed. */
const FAILED = undefined;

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

// A request is sent every 10 seconds, at most 7 times. The time limit is only checked after a response, so a limit of
// 45 seconds ends the polling with the sixth request, after 50 seconds.
test.each([
  {
    name: 'successful in the third response',
    statuses: [PENDING, FAILED, VERIFIED],
    limitMs: 45_000,
    expected: { verdict: 'verified', requests: 3, isSlow: false },
  },
  {
    name: 'rejected immediately',
    statuses: [REJECTED],
    limitMs: 45_000,
    expected: { verdict: 'rejected', requests: 1, isSlow: false },
  },
  {
    name: 'pending until the time limit',
    statuses: [PENDING],
    limitMs: 45_000,
    expected: { verdict: 'too late', requests: 6, isSlow: true },
  },
  {
    name: 'pending with a long time limit',
    statuses: [PENDING],
    limitMs: 600_000,
    expected: { verdict: 'too late', requests: 7, isSlow: true },
  },
])('a verification that is $name', async ({ statuses, limitMs, expected }) => {
  mockStatuses(...statuses);
  const { onSlow, onVerdict } = startPolling(limitMs);
  await jest.advanceTimersByTimeAsync(120_000);
  expect(onVerdict.mock.calls).toEqual([[expected.verdict]]);
  expect(poll).toHaveBeenCalledTimes(expected.requests);
  expect(onSlow).toHaveBeenCalledTimes(expected.isSlow ? 1 : 0);
});

test('polling does not wait for responses, and a response after the verdict changes nothing', async () => {
  const respondSlowly = (status: number) => () =>
    new Promise<{ status: number }>((resolve) => setTimeout(() => resolve({ status }), 15_000));
  poll.mockReset();
  // The second request is sent after 10 seconds, and answered after the first has brought the verdict.
  poll.mockImplementationOnce(respondSlowly(VERIFIED)).mockImplementation(respondSlowly(REJECTED));
  const { onVerdict } = startPolling();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(onVerdict.mock.calls).toEqual([['verified']]);
  expect(poll).toHaveBeenCalledTimes(2);
});

test('polling stops when the screen closes', async () => {
  mockStatuses(VERIFIED);
  const { onVerdict, stop } = startPolling();
  stop();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(onVerdict).not.toHaveBeenCalled();
  expect(poll).toHaveBeenCalledTimes(1);
});
