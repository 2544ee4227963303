import { reportError } from '../analytics/SentryProvider';
import { atLogout } from '../session/atLogout';
import type { ServerEnvelope } from './ApiResult';
import { isNo } from './verdictOn';

/**
 * Reports to the developers when a server fails or sends a value of the wrong type, once per launch and without the
 * value. Values are checked where they are used, by code that doesn't know the call. To report the call as well:
 * 1. `recordReply` remembers the latest responses.
 * 2. `reportInvalidValue` collects the values that were ignored because of their type.
 * 3. `reportCollectedValues` looks for these values in the responses, and reports them with the path of the call.
 */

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

/** Whether a part of a path is a word, such as "validate", "v2" or "appConfig.json", and not an id or a code. */
const isWord = (part: string) => /^([a-z][a-z-]*(\.json)?|[a-z]*v\d)$/i.test(part) && !/^[A-Z]{2}/.test(part);

/** Returns the path of an address, with "…" for everything that could identify the user. */
function pathOf(url: string): string {
  const [path = ''] = url.replace(/^https?:\/\/[^/]+/, '').split(/[?#]/);
  const parts = path.split('/').filter(Boolean);
  // In "addCash/validate/birthday", the last part is a promo code that the player has typed.
  const isTyped = (index: number) => parts[index - 2] === 'addCash';
  return parts.map((part, index) => (isWord(part) && !isTyped(index) ? part : '…')).join('/');
}

/** Called after API calls and downloads. `status` is undefined if there was no response. */
export function recordReply(url: string, status: number | undefined, body?: unknown) {
  if (!status) return;
  const path = pathOf(url);
  if (status >= 500) reportOnce(path, `status ${status}`);
  // Refusals are left out, because they lack the data that a successful response contains.
  else if (status < 300 && !isNo((body as ServerEnvelope | undefined)?.status?.success))
    recentReplies = [{ path, body }, ...recentReplies].slice(0, MAX_REPLIES);
}

interface InvalidValue {
  value: unknown;
  /** The field's name. Not set for the data as a whole, which reports call "answer". */
  name?: string;
}

/** Reports the `missing` values found in `value`, and removes them. Entries of a list have the name of the list. */
function reportFoundIn(value: unknown, path: string, missing: Map<string, InvalidValue>, name?: string) {
  for (const [cause, invalid] of missing) {
    // Several fields can have the same simple value, such as "x", so their names must match too.
    if (value !== invalid.value || (name !== invalid.name && typeof value !== 'object')) continue;
    reportOnce(path, cause);
    missing.delete(cause);
  }
  if (missing.size === 0 || typeof value !== 'object' || value === null) return;
  for (const [key, entry] of Object.entries(value))
    reportFoundIn(entry, path, missing, Array.isArray(value) ? name : key);
}

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value);

/** Servers write "nothing" in many ways, including false and 0. */
const isEmptyValue = (value: unknown) => !value || (typeof value === 'object' && Object.keys(value).length === 0);

/** By the text of their report, such as "amount is string, not number". */
let invalidValues = new Map<string, InvalidValue>();

/** Searches for all values together, because some responses are long and phones are slow. */
function reportCollectedValues() {
  const pending = invalidValues;
  invalidValues = new Map();
  for (const { path, body } of recentReplies) if (pending.size > 0) reportFoundIn(body, path, pending);
}

/** Notes a value that was ignored because its type is not that of `expected`. Reported only if found in a response. */
export function reportInvalidValue(expected: unknown, value: unknown, name?: string) {
  if (isEmptyValue(value)) return;
  // Wait until the current code has finished: more values may follow, and reports cannot read the store in a reducer.
  if (invalidValues.size === 0) void Promise.resolve().then(reportCollectedValues);
  invalidValues.set(`${name ?? 'answer'} is ${kindOf(value)}, not ${kindOf(expected)}`, { value, name });
}
