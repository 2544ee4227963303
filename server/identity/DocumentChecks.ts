import { KYC } from '../accounts/accounts';
import type { Clock } from '../clock';
import type { DocumentVerdict } from './documents';
import { Tasks } from './tasks';

const POLLS_TO_VERDICT = 3;
/** The result is decided after this time even if the app stops polling. */
const MAX_CHECK_MS = 30_000;

interface Check {
  polls: number;
  verdict?: DocumentVerdict;
  decide?: () => DocumentVerdict;
}

const finishCheck = (check: Check) => {
  check.verdict ??= check.decide?.();
};

/** Simulates the checks of PAN cards and bank accounts: the app starts one, then polls for its result. */
export class DocumentChecks {
  private readonly checks = new Tasks<Check>();

  constructor(private readonly clock: Clock) {}

  /** Starts a check. Without `decide` it never ends, so that tests can see how the app gives up waiting. */
  begin(userId: number, decide?: () => DocumentVerdict) {
    const taskId = this.checks.open(userId, { polls: 0, decide });
    const check = this.checks.find(userId, taskId);
    if (check) this.clock.at(this.clock.now() + MAX_CHECK_MS, () => finishCheck(check));
    return { success: true, taskId };
  }

  poll(userId: number, taskId: unknown) {
    const check = this.checks.find(userId, taskId);
    if (!check) return { remark: 'We do not know this check.' };
    check.polls += 1;
    if (check.polls >= POLLS_TO_VERDICT) finishCheck(check);
    const stillRunning = { status: KYC.notDone };
    return check.verdict ?? stillRunning;
  }
}
