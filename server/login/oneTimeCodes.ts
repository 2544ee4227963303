import { randomInt } from 'node:crypto';

const VALID_MS = 5 * 60_000;
const MAX_ATTEMPTS = 3;
const MAX_REQUESTS = 5;
const REQUEST_WINDOW_MS = 10 * 60_000;

interface SentCode {
  code: string;
  validUntil: number;
  triesLeft: number;
}

type CodeRequest = { state: 'sent'; code: string } | { state: 'tooOften'; waitMs: number };
export type CodeCheck =
  | { state: 'correct' }
  | { state: 'wrong'; triesLeft: number }
  /** The code has expired, was used or tried too often, or was never sent: the user needs a new one. */
  | { state: 'invalid' };

/** The codes sent by SMS: random, and valid for one use, a few minutes and a few attempts. */
export class OneTimeCodes {
  private readonly sent = new Map<string, SentCode>();
  /** By mobile number: when its unused codes were requested. */
  private readonly requestedAt = new Map<string, number[]>();

  constructor(
    private readonly clock: { now(): number },
    private readonly digits = 4,
  ) {}

  request(mobile: string): CodeRequest {
    const now = this.clock.now();
    const recent = (this.requestedAt.get(mobile) ?? []).filter((at) => now - at < REQUEST_WINDOW_MS);
    const [oldest = now] = recent;
    if (recent.length >= MAX_REQUESTS) return { state: 'tooOften', waitMs: oldest + REQUEST_WINDOW_MS - now };
    this.requestedAt.set(mobile, [...recent, now]);
    const code = String(randomInt(10 ** this.digits)).padStart(this.digits, '0');
    this.sent.set(mobile, { code, validUntil: now + VALID_MS, triesLeft: MAX_ATTEMPTS });
    return { state: 'sent', code };
  }

  check(mobile: string, code: string): CodeCheck {
    const sent = this.sent.get(mobile);
    if (!sent || sent.validUntil <= this.clock.now()) return { state: 'invalid' };
    if (sent.code === code) {
      this.sent.delete(mobile);
      // A used code no longer counts: the limit is only against guessing and against unwanted messages.
      this.requestedAt.get(mobile)?.pop();
      return { state: 'correct' };
    }
    sent.triesLeft -= 1;
    if (sent.triesLeft > 0) return { state: 'wrong', triesLeft: sent.triesLeft };
    this.sent.delete(mobile);
    return { state: 'invalid' };
  }
}
