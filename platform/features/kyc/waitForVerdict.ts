import { isTimeoutReached } from '@/platform/core/identity/identityRules';
import { KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';
import { documentPolling } from './calls';

const POLL_EVERY_MS = 10_000;
const LOOK_EVERY_MS = 500;
/** With this request the player reads that it takes long. */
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
  /** Once, whatever else arrives. */
  onVerdict: (verdict: Verdict) => void;
}

/** Asks what has become of a check until it is known or takes too long. Answers how to stop. */
export function waitForVerdict({ taskId, startedAt, limitMs, onSlow, onVerdict }: Wait): () => void {
  let requests = 0;
  let lastAt = 0;
  let isOver = false;
  const stop = () => {
    isOver = true;
    clearInterval(timer);
  };
  const end = (verdict: Verdict) => {
    stop();
    onVerdict(verdict);
  };
  const ask = async () => {
    requests += 1;
    lastAt = Date.now();
    if (requests === SLOW_REQUEST) onSlow();
    const { status = 0 } = await documentPolling(taskId);
    if (isOver) return;
    const verdict = OUTCOMES[status];
    if (verdict) end(verdict);
    else if (requests >= LAST_REQUEST || isTimeoutReached(startedAt, limitMs)) end('too late');
  };
  // By the clock: browsers slow the timers of pages that nobody sees.
  const timer = setInterval(() => {
    if (requests < LAST_REQUEST && isTimeoutReached(lastAt, POLL_EVERY_MS)) void ask();
  }, LOOK_EVERY_MS);
  void ask();
  return stop;
}
