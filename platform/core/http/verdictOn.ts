import { isRecord } from '../utils/isRecord';
import type { ServerEnvelope } from './ApiResult';

/** What became of a call that moves money, or decides about it. */
export interface Verdict {
  /** "unclear": it may have been done all the same. What knows it, such as a list or a record, has to be asked. */
  verdict: 'accepted' | 'refused' | 'unclear';
  /** The server's reason, if it gives one. */
  words: string;
  code?: number;
}

/** How much an answer holds of what only a call that was done brings. "denied": it says outright that it was not. */
export type Proof = 'whole' | 'part' | 'none' | 'denied';

export function proofOf(...parts: unknown[]): Proof {
  if (parts.every(Boolean)) return 'whole';
  return parts.some(Boolean) ? 'part' : 'none';
}

/** Some services write their flags as numbers or texts. */
const YES: unknown[] = [true, 1, 'true', '1'];
const NO: unknown[] = [false, 0, 'false', '0'];
export const isYes = (flag: unknown): boolean => YES.includes(flag);
export const isNo = (flag: unknown): boolean => NO.includes(flag);

/** For a call that answers with a flag of its own, such as "done", and perhaps with what else it has brought. */
export function proofByFlag(flag: unknown, ...others: unknown[]): Proof {
  const proof = proofOf(isYes(flag), ...others);
  return proof === 'none' && isNo(flag) ? 'denied' : proof;
}

/** The server was too busy, or did not hear the player: of what was asked it tells nothing. */
const isBusy = (code = 0) => [401, 408, 429, 440].includes(code) || (code >= 500 && code < 600);

/** The fields in which services say why. */
const REASONS = ['errorMessage', 'errorMsg'];
/** Here they may as well say that all has gone well. */
const MESSAGES = ['message', 'Message'];
const GOOD_WORDS = /^(success|ok)$/i;
const GOOD_CODES = [0, 200];

const firstText = (texts: unknown[]): string =>
  texts.find((text): text is string => typeof text === 'string' && text !== '' && !GOOD_WORDS.test(text)) ?? '';

const firstCode = (codes: unknown[]): number | undefined =>
  codes.map(Number).find((code) => Number.isFinite(code) && !GOOD_CODES.includes(code));

const recordOf = (value: unknown): Record<string, unknown> => (isRecord(value) ? value : {});

/** Services keep their own word in the reply's `data`, its `status` or its `data`, or beside the envelope. */
function ownWord(body: Record<string, unknown>) {
  const data = recordOf(body.data);
  const serviceStatus = recordOf(data.status);
  const places = [recordOf(data.data), serviceStatus, data, body];
  const said = (names: string[]) => firstText(places.flatMap((place) => names.map((name) => place[name])));
  return {
    reason: said(REASONS),
    message: said(MESSAGES),
    code: firstCode(places.map(({ errorCode }) => errorCode)),
    serviceCode: firstCode([serviceStatus.statusCode]),
    isYes: places.some(({ success }) => isYes(success)),
    isNo: places.some(({ success }) => isNo(success)),
  };
}

/**
 * Whether a call was done, refused, or nobody knows. `proofIn`: for a call whose envelope can say "success" although
 * nothing was done, what shows that it was.
 */
export function verdictOn<Body extends object = ServerEnvelope>(
  { status = 0, body }: { status?: number; body?: unknown },
  proofIn?: (body: Body) => Proof,
): Verdict {
  if (status < 200 || status >= 500 || !isRecord(body)) return { verdict: 'unclear', words: '' };
  const own = ownWord(body);
  const envelope = recordOf(body.status) as NonNullable<ServerEnvelope['status']>;
  const error = envelope.errors?.[0];
  const envelopeCode = firstCode([error?.code]);
  const envelopeWords = firstText([error?.data, error?.message]);
  const said = {
    words: own.reason || own.message || envelopeWords,
    code: own.code ?? own.serviceCode ?? envelopeCode,
  };
  if (isBusy(status)) return { verdict: 'unclear', ...said };

  const proof = proofIn?.(body as Body) ?? 'none';
  // Some services leave out what is false: then the error alone refuses.
  const isRefusal = isNo(envelope.success) || (!envelope.success && Boolean(envelopeCode || envelopeWords));
  const isTurnedDown = status >= 300 || isRefusal || own.isNo || proof === 'denied';
  if (proof === 'whole' && !isTurnedDown) return { verdict: 'accepted', words: '' };
  if (proof === 'whole' || proof === 'part') return { verdict: 'unclear', ...said };

  const isAccepted = !proofIn && (isYes(envelope.success) || own.isYes);
  const isToldWhy = Boolean(own.reason || (own.message && !isAccepted));
  if (isTurnedDown || isToldWhy || own.code || own.serviceCode) {
    const isUnheard = isBusy(envelopeCode) || isBusy(own.serviceCode);
    return { verdict: isUnheard ? 'unclear' : 'refused', ...said };
  }
  return { verdict: isAccepted ? 'accepted' : 'unclear', words: '' };
}
