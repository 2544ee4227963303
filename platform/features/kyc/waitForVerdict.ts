import { isTimeoutReached } from '@/platform/core/identity/identityRules';
import { KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';
import { documentPolling } from './calls';

const POLL_INTERVAL_MS = 10_000;
const TIMER_INTERVAL_MS = 500;
/** From this request on, the player is told that the verification takes longer. */
const SLOW_REQUEST = 5;
const LAST_REQUEST = 7;

const OUTCOMES: Record<number, Verdict> = {
  [KYC_METHOD_STATUS.VERIFIED]: 'verified',
  [KYC_METHOD_STATUS.REJECTED]: 'rejected',
  [KYC_METHOD_STATUS.MANUAL_REVIEW]: 'in review',
};
export type Verdict = 'verified' | 'rejected' | 'in review' | 'too late';

interface Wait {
  taskId: string;
  startedAt: number;
  limitMs: number;
  onSlow: () => void;
  /** Called only once. */
  onVerdict: (verdict: Verdict) => void;
}

/** Polls a verification until it has an outcome or takes too long. Returns a function that stops the polling. */
export function waitForVerdict({ taskId, startedAt, limitMs, onSlow, onVerdict }: Wait): () => void {
  let requests = 0;
  let lastRequestAt = 0;
  let isOver = false;
  const stop = () => {
    isOver = true;
    clearInterval(timer);
  };
  const end = (verdict: Verdict) => {
    stop();
    onVerdict(verdict);
  };
  const poll = async () => {
    requests += 1;
    lastRequestAt = Date.now();
    if (requests === SLOW_REQUEST) onSlow();
    const { status = 0 } = await documentPolling(taskId);
    if (isOver) return;
    const verdict = OUTCOMES[status];
    if (verdict) end(verdict);
    else if (requests >= LAST_REQUEST || isTimeoutReached(startedAt, limitMs)) end('too late');
  };
  // Compares timestamps, because browsers slow down the timers of hidden pages.
  const timer = setInterval(() => {
    if (requests < LAST_REQUEST && isTimeoutReached(lastRequestAt, POLL_INTERVAL_MS)) void poll();
  }, TIMER_INTERVAL_MS);
  void poll();
  return stop;
}
