import { isTimeoutReached } from '@/platform/core/identity/identityRules';
import { KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';
import { documentPolling } from './calls';

const POLL_INTERVAL_MS = 10_000;
const TIMER_INTERVAL_MS = 500;
/** With the fifth request, the player is told that the verification takes longer. */
const SLOW_REQUEST = 5;
const MAX_REQUESTS = 7;

const VERDICTS: Record<number, Verdict> = {
  [KYC_METHOD_STATUS.VERIFIED]: 'verified',
  [KYC_METHOD_STATUS.REJECTED]: 'rejected',
  [KYC_METHOD_STATUS.MANUAL_REVIEW]: 'in review',
};
/** The result of a check. "too late": there was none within the time limit. Analytics receives these words. */
export type Verdict = 'verified' | 'rejected' | 'in review' | 'too late';

interface PendingCheck {
  taskId: string;
  startedAt: number;
  limitMs: number;
  onSlow: () => void;
  /** Called only once. `remark`: the server's explanation. */
  onVerdict: (verdict: Verdict, remark?: string) => void;
}

/** Polls the server's check until it has a result or takes too long. Returns a function that stops the polling. */
export function waitForVerdict({ taskId, startedAt, limitMs, onSlow, onVerdict }: PendingCheck): () => void {
  let requestCount = 0;
  let lastRequestAt = 0;
  let isOver = false;
  const stop = () => {
    isOver = true;
    clearInterval(timer);
  };
  const end = (verdict: Verdict, remark?: string) => {
    stop();
    onVerdict(verdict, remark);
  };
  const poll = async () => {
    requestCount += 1;
    lastRequestAt = Date.now();
    if (requestCount === SLOW_REQUEST) onSlow();
    const { status = 0, remark } = await documentPolling(taskId);
    if (isOver) return;
    const verdict = VERDICTS[status];
    if (verdict) end(verdict, remark);
    else if (requestCount >= MAX_REQUESTS || isTimeoutReached(startedAt, limitMs)) end('too late');
  };
  // Compares timestamps, because browsers slow down the timers of hidden pages.
  const timer = setInterval(() => {
    if (requestCount < MAX_REQUESTS && isTimeoutReached(lastRequestAt, POLL_INTERVAL_MS)) void poll();
  }, TIMER_INTERVAL_MS);
  void poll();
  return stop;
}
