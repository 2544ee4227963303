import { randomInt } from 'node:crypto';

const VALID_MS = 5 * 60_000;
const MAX_ATTEMPTS = 3;
const MAX_REQUESTS = 5;
const MIN_WAIT_MS = 10 * 60_000;
const MAX_WAIT_MS = 24 * 3_600_000;

interface SentCode {
  code: string;
  validUntil: number;
  triesLeft: number;
}

interface Options {
  digits?: number;
  /** Sends the same code again while it is valid: the first message may arrive late. */
  canRepeat?: boolean;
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
  /** By mobile number: how many codes have been tried wrongly since the last correct one. */
  private readonly wronglyTried = new Map<string, number>();

  constructor(
    private readonly clock: { now(): number },
    private readonly options: Options = {},
  ) {}

  /** How long a request counts: 10 minutes. To stop patient guessing, doubles at 10, 15, 20 … wrongly tried codes. */
  private waitMs(mobile: string): number {
    const rounds = Math.floor((this.wronglyTried.get(mobile) ?? 0) / MAX_REQUESTS);
    return Math.min(MIN_WAIT_MS * 2 ** Math.max(0, rounds - 1), MAX_WAIT_MS);
  }

  request(mobile: string): CodeRequest {
    const now = this.clock.now();
    const waitMs = this.waitMs(mobile);
    const recent = (this.requestedAt.get(mobile) ?? []).filter((at) => now - at < waitMs);
    const [oldest = now] = recent;
    if (recent.length >= MAX_REQUESTS) return { state: 'tooOften', waitMs: oldest + waitMs - now };
    this.requestedAt.set(mobile, [...recent, now]);
    const { digits = 4, canRepeat } = this.options;
    const earlier = this.sent.get(mobile);
    const isRepeated = canRepeat && earlier && earlier.validUntil > now;
    const sent = isRepeated
      ? earlier
      : { code: String(randomInt(10 ** digits)).padStart(digits, '0'), triesLeft: MAX_ATTEMPTS };
    this.sent.set(mobile, { ...sent, validUntil: now + VALID_MS });
    return { state: 'sent', code: sent.code };
  }

  check(mobile: string, code: string): CodeCheck {
    const sent = this.sent.get(mobile);
    if (!sent || sent.validUntil <= this.clock.now()) return { state: 'invalid' };
    if (sent.code === code) {
      this.sent.delete(mobile);
      // A used code no longer counts: the limit is only against guessing and against unwanted messages.
      this.requestedAt.get(mobile)?.pop();
      this.wronglyTried.delete(mobile);
      return { state: 'correct' };
    }
    if (sent.triesLeft === MAX_ATTEMPTS) this.wronglyTried.set(mobile, (this.wronglyTried.get(mobile) ?? 0) + 1);
    sent.triesLeft -= 1;
    if (sent.triesLeft > 0) return { state: 'wrong', triesLeft: sent.triesLeft };
    this.sent.delete(mobile);
    return { state: 'invalid' };
  }
}
