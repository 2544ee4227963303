import { isRecord } from '../utils/isRecord';
import type { ServerEnvelope } from './ApiResult';

/** The outcome of a call that moves money or decides about it. */
export interface Verdict {
  /** "unclear": the call may have taken effect. Check the resulting list or record to find out. */
  verdict: 'accepted' | 'refused' | 'unclear';
  /** The server's reason, if it gives one. */
  words: string;
  code?: number;
}

/** How much of what only a successful call returns is present. "denied": the response explicitly says it failed. */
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

/** For a call whose response has its own flag, such as "done", and perhaps other data that proves success. */
export function proofByFlag(flag: unknown, ...others: unknown[]): Proof {
  const proof = proofOf(isYes(flag), ...others);
  return proof === 'none' && isNo(flag) ? 'denied' : proof;
}

/** The server was too busy or didn't accept the session, which says nothing about the call itself. */
const isBusy = (code = 0) => [401, 408, 429, 440].includes(code) || (code >= 500 && code < 600);

/** The fields in which services give the reason for a failure. */
const REASONS = ['errorMessage', 'errorMsg'];
/** These fields can also contain a success message. */
const MESSAGES = ['message', 'Message'];
const SUCCESS_WORDS = /^(success|ok)$/i;
const SUCCESS_CODES = [0, 200];

const firstText = (texts: unknown[]): string =>
  texts.find((text): text is string => typeof text === 'string' && text !== '' && !SUCCESS_WORDS.test(text)) ?? '';

const firstCode = (codes: unknown[]): number | undefined =>
  codes.map(Number).find((code) => Number.isFinite(code) && !SUCCESS_CODES.includes(code));

const recordOf = (value: unknown): Record<string, unknown> => (isRecord(value) ? value : {});

/** Services put their own result in the body's `data`, in `data.status`, in `data.data`, or next to the envelope. */
function serviceResult(body: Record<string, unknown>) {
  const data = recordOf(body.data);
  const serviceStatus = recordOf(data.status);
  const places = [recordOf(data.data), serviceStatus, data, body];
  const textIn = (names: string[]) => firstText(places.flatMap((place) => names.map((name) => place[name])));
  return {
    reason: textIn(REASONS),
    message: textIn(MESSAGES),
    code: firstCode(places.map(({ errorCode }) => errorCode)),
    serviceCode: firstCode([serviceStatus.statusCode]),
    isYes: places.some(({ success }) => isYes(success)),
    isNo: places.some(({ success }) => isNo(success)),
  };
}

/**
 * Decides whether a call was accepted, refused, or neither for certain. Pass `proofIn` for a call whose envelope can
 * report success although nothing was done: it looks for the data that proves success.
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
    code: service.code ?? service.serviceCode ?? envelopeCode,
  };
  if (isBusy(status)) return { verdict: 'unclear', ...details };

  const proof = proofIn?.(body as Body) ?? 'none';
  // Some services leave out false flags: then an error alone means a refusal.
  const isRefusal = isNo(envelope.success) || (!envelope.success && Boolean(envelopeCode || envelopeWords));
  const isRejected = status >= 300 || isRefusal || service.isNo || proof === 'denied';
  if (proof === 'whole' && !isRejected) return { verdict: 'accepted', words: '' };
  if (proof === 'whole' || proof === 'part') return { verdict: 'unclear', ...details };

  const isAccepted = !proofIn && (isYes(envelope.success) || service.isYes);
  const hasReason = Boolean(service.reason || (service.message && !isAccepted));
  if (isRejected || hasReason || service.code || service.serviceCode) {
    const isServerBusy = isBusy(envelopeCode) || isBusy(service.serviceCode);
    return { verdict: isServerBusy ? 'unclear' : 'refused', ...details };
  }
  return { verdict: isAccepted ? 'accepted' : 'unclear', words: '' };
}
