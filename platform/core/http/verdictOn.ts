import { isRecord } from '../utils/isRecord';
import type { ServerEnvelope } from './ApiResult';

/**
 * Finds out whether a call that involves money was accepted or refused. That is hard to see, because a response has two
 * parts, which can contradict each other:
 * - The envelope, in `status`, has the same format for all calls. It can report success although nothing was done.
 * - The service that handled the call adds its own result, each in its own format (`serviceResult`).
 */

/** The outcome of a call that involves money. */
export interface Verdict {
  /** "unclear": the call may have taken effect. To find out, fetch the list or record that it should have changed. */
  verdict: 'accepted' | 'refused' | 'unclear';
  /** The server's message to the user, or "". */
  words: string;
  code?: number;
}

/** How much of the data that proves success, such as an order id, is present. "denied": the response says it failed. */
export type Proof = 'whole' | 'part' | 'none' | 'denied';

export function proofOf(...parts: unknown[]): Proof {
  if (parts.every(Boolean)) return 'whole';
  return parts.some(Boolean) ? 'part' : 'none';
}

/** Some services send their flags as numbers or strings. */
const YES: unknown[] = [true, 1, 'true', '1'];
const NO: unknown[] = [false, 0, 'false', '0'];
export const isYes = (flag: unknown): boolean => YES.includes(flag);
export const isNo = (flag: unknown): boolean => NO.includes(flag);

/** Like `proofOf`, for a response with its own success flag, such as "done", and perhaps other data. */
export function proofByFlag(flag: unknown, ...others: unknown[]): Proof {
  const proof = proofOf(isYes(flag), ...others);
  return proof === 'none' && isNo(flag) ? 'denied' : proof;
}

/** Whether the server was too busy or didn't accept the session. That says nothing about the call itself. */
const isBusyOrSignedOut = (code = 0) => [401, 408, 429, 440].includes(code) || (code >= 500 && code < 600);

/** The fields in which services give the reason for a failure. */
const REASONS = ['errorMessage', 'errorMsg'];
/** Other fields with a message, which can also report success. */
const MESSAGES = ['message', 'Message'];
const SUCCESS_WORDS = /^(success|ok)$/i;
const SUCCESS_CODES = [0, 200];

const firstText = (texts: unknown[]): string =>
  texts.find((text): text is string => typeof text === 'string' && text !== '' && !SUCCESS_WORDS.test(text)) ?? '';

const firstCode = (codes: unknown[]): number | undefined =>
  codes.map(Number).find((code) => Number.isFinite(code) && !SUCCESS_CODES.includes(code));

const recordOf = (value: unknown): Record<string, unknown> => (isRecord(value) ? value : {});

/**
 * Collects a service's own result from where services put it: `data`, `data.status`, `data.data` or the body itself.
 */
function serviceResult(body: Record<string, unknown>) {
  const data = recordOf(body.data);
  const serviceStatus = recordOf(data.status);
  const places = [recordOf(data.data), serviceStatus, data, body];
  const textIn = (names: string[]) => firstText(places.flatMap((place) => names.map((name) => place[name])));
  return {
    reason: textIn(REASONS),
    message: textIn(MESSAGES),
    /** In the service's own numbering. */
    code: firstCode(places.map(({ errorCode }) => errorCode)),
    /** In the numbering of HTTP. */
    statusCode: firstCode([serviceStatus.statusCode]),
    isYes: places.some(({ success }) => isYes(success)),
    isNo: places.some(({ success }) => isNo(success)),
  };
}

/**
 * Decides from the response whether a call was accepted or refused, or whether that is unclear. Pass `proofIn` for a
 * call that can report success although nothing was done: it returns how much of the proof of success the body
 * contains.
 */
export function verdictOn<Body extends object = ServerEnvelope>(
  { status = 0, body }: { status?: number; body?: unknown },
  proofIn?: (body: Body) => Proof,
): Verdict {
  if (status < 200 || status >= 500 || !isRecord(body)) return { verdict: 'unclear', words: '' };
  const service = serviceResult(body);
  const envelope = recordOf(body.status) as NonNullable<ServerEnvelope['status']>;
  const error = envelope.errors?.[0];
  const envelopeCode = firstCode([error?.code]);
  const envelopeWords = firstText([error?.data, error?.message]);
  const details = {
    words: service.reason || service.message || envelopeWords,
    code: service.code ?? service.statusCode ?? envelopeCode,
  };
  const unclear: Verdict = { verdict: 'unclear', ...details };
  if (isBusyOrSignedOut(status)) return unclear;

  const proof = proofIn?.(body as Body) ?? 'none';
  // Some services leave out a false success flag. Then an error is enough for a refusal.
  const isRefusedByEnvelope = isNo(envelope.success) || (!envelope.success && Boolean(envelopeCode || envelopeWords));
  const saysNo = status >= 300 || isRefusedByEnvelope || service.isNo || proof === 'denied';
  if (proof === 'whole' && !saysNo) return { verdict: 'accepted', words: '' };
  // The proof is incomplete, or the rest of the response contradicts it.
  if (proof === 'whole' || proof === 'part') return unclear;

  // Success flags only count for calls that need no proof.
  const saysYes = !proofIn && (isYes(envelope.success) || service.isYes);
  // Next to a success flag, `message` is a success message.
  const hasReason = Boolean(service.reason || (service.message && !saysYes) || service.code || service.statusCode);
  if (saysNo || hasReason) {
    // Not `service.code`: 503 in a service's own numbering doesn't mean that it is busy.
    const isUndecided = isBusyOrSignedOut(envelopeCode) || isBusyOrSignedOut(service.statusCode);
    return isUndecided ? unclear : { verdict: 'refused', ...details };
  }
  return { verdict: saysYes ? 'accepted' : 'unclear', words: '' };
}
