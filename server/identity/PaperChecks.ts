import { KYC } from '../accounts/accounts';
import type { Clock } from '../clock';
import type { PaperVerdict } from './papers';
import { Tasks } from './tasks';

const QUESTIONS_TO_VERDICT = 3;
/** For whoever does not wait to hear it. */
const VERDICT_MS = 30_000;

interface Check {
  questions: number;
  verdict?: PaperVerdict;
  decide?: () => PaperVerdict;
}

const end = (check: Check) => {
  check.verdict ??= check.decide?.();
};

/** Checks of papers and accounts that are under way, as the app follows them. */
export class PaperChecks {
  private readonly checks = new Tasks<Check>();

  constructor(private readonly clock: Clock) {}

  /** Without a `decide` it never ends. */
  begin(userId: number, decide?: () => PaperVerdict) {
    const taskId = this.checks.open(userId, { questions: 0, decide });
    const check = this.checks.find(userId, taskId);
    if (check) this.clock.at(this.clock.now() + VERDICT_MS, () => end(check));
    return { success: true, taskId };
  }

  ask(userId: number, taskId: unknown) {
    const check = this.checks.find(userId, taskId);
    if (!check) return { remark: 'We do not know this check.' };
    check.questions += 1;
    if (check.questions >= QUESTIONS_TO_VERDICT) end(check);
    return check.verdict ?? { status: KYC.notDone };
  }
}
