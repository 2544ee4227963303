import { reportError } from '../analytics/SentryProvider';
import { atLogout } from '../session/atLogout';
import type { ServerEnvelope } from './ApiResult';
import { isNo } from './verdictOn';

/** Reports server errors and mismatched types in responses, each once per launch and without the data sent. */

const MAX_REPLIES = 20;

/** Newest first. */
let recentReplies: { path: string; body: unknown }[] = [];
atLogout(() => {
  recentReplies = [];
});

const reported = new Set<string>();

function reportOnce(path: string, cause: string) {
  const message = `${path}: ${cause}`;
  if (reported.has(message)) return;
  reported.add(message);
  reportError(new Error(message), 'answer');
}

/** Matches parts such as "validate", "v2" or "appConfig.json", but not ids or codes, which could identify the user. */
const isWord = (part: string) => /^([a-z][a-z-]*(\.json)?|[a-z]*v\d)$/i.test(part) && !/^[A-Z]{2}/.test(part);

function pathOf(url: string): string {
  const [path = ''] = url.replace(/^https?:\/\/[^/]+/, '').split(/[?#]/);
  const parts = path.split('/').filter(Boolean);
  // The part after "addCash/validate" is whatever the player has typed.
  return parts.map((part, at) => (isWord(part) && parts[at - 2] !== 'addCash' ? part : '…')).join('/');
}

/** Called for every request. `status` is undefined if there was no response. */
export function recordReply(url: string, status: number | undefined, body?: unknown) {
  if (!status) return;
  const path = pathOf(url);
  if (status >= 500) reportOnce(path, `status ${status}`);
  // Refusals have a format of their own.
  else if (status < 300 && !isNo((body as ServerEnvelope | undefined)?.status?.success))
    recentReplies = [{ path, body }, ...recentReplies].slice(0, MAX_REPLIES);
}

interface InvalidValue {
  value: unknown;
  /** The field's name. */
  name?: string;
}

/** Reports the invalid values found in the value and removes them from `left`. List entries have their list's name. */
function reportFoundIn(value: unknown, path: string, left: Map<string, InvalidValue>, name?: string) {
  for (const [cause, invalid] of left) {
    if (value !== invalid.value || (name !== invalid.name && typeof value !== 'object')) continue;
    reportOnce(path, cause);
    left.delete(cause);
  }
  if (left.size === 0 || typeof value !== 'object' || value === null) return;
  for (const [key, entry] of Object.entries(value)) reportFoundIn(entry, path, left, Array.isArray(value) ? name : key);
}

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value);

/** Servers write "nothing" in many ways, including false and 0. */
const isEmptyValue = (value: unknown) => !value || (typeof value === 'object' && Object.keys(value).length === 0);

let invalidValues = new Map<string, InvalidValue>();

/** Searches the responses once for all invalid values, because settings are long and phones are slow. */
function reportCollectedValues() {
  const pending = invalidValues;
  invalidValues = new Map();
  for (const { path, body } of recentReplies) if (pending.size > 0) reportFoundIn(body, path, pending);
}

/** Notes a value that was ignored because its type is not that of `expected`. Reported only if found in a response. */
export function reportInvalidValue(expected: unknown, value: unknown, name?: string) {
  if (isEmptyValue(value)) return;
  // Reports all entries of a list together, and only after the reducers have finished, because reports read the store.
  if (invalidValues.size === 0) void Promise.resolve().then(reportCollectedValues);
  invalidValues.set(`${name ?? 'answer'} is ${kindOf(value)}, not ${kindOf(expected)}`, { value, name });
}
