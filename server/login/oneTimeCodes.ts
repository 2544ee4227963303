import { randomInt } from 'node:crypto';

const VALID_MS = 5 * 60_000;
const WRONG_TRIES = 3;
const ASKED_AT_MOST = 5;
const ASKED_WITHIN_MS = 10 * 60_000;

interface SentCode {
  code: string;
  validUntil: number;
  triesLeft: number;
}

type CodeRequest = { state: 'sent'; code: string } | { state: 'tooOften'; waitMs: number };
export type CodeCheck =
  | { state: 'right' }
  | { state: 'wrong'; triesLeft: number }
  /** Expired, used, tried too often, or never sent: a new one is needed. */
  | { state: 'dead' };

/** The codes that were sent by SMS: random, good for one sign-in, a few minutes and a few tries. */
export class OneTimeCodes {
  private readonly sent = new Map<string, SentCode>();
  /** When codes were asked for that nobody has used. */
  private readonly askedAt = new Map<string, number[]>();

  constructor(
    private readonly clock: { now(): number },
    private readonly digits = 4,
  ) {}

  request(mobile: string): CodeRequest {
    const now = this.clock.now();
    const recent = (this.askedAt.get(mobile) ?? []).filter((at) => now - at < ASKED_WITHIN_MS);
    const [oldest = now] = recent;
    if (recent.length >= ASKED_AT_MOST) return { state: 'tooOften', waitMs: oldest + ASKED_WITHIN_MS - now };
    this.askedAt.set(mobile, [...recent, now]);
    const code = String(randomInt(10 ** this.digits)).padStart(this.digits, '0');
    this.sent.set(mobile, { code, validUntil: now + VALID_MS, triesLeft: WRONG_TRIES });
    return { state: 'sent', code };
  }

  check(mobile: string, code: string): CodeCheck {
    const sent = this.sent.get(mobile);
    if (!sent || sent.validUntil <= this.clock.now()) return { state: 'dead' };
    if (sent.code === code) {
      this.sent.delete(mobile);
      // The limit is against guessing, and against messages that nobody wants: who signs in often does neither.
      this.askedAt.get(mobile)?.pop();
      return { state: 'right' };
    }
    sent.triesLeft -= 1;
    if (sent.triesLeft > 0) return { state: 'wrong', triesLeft: sent.triesLeft };
    this.sent.delete(mobile);
    return { state: 'dead' };
  }
}
