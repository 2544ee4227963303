import { reportError } from '../analytics/SentryProvider';
import { atLogout } from '../session/atLogout';
import type { ServerEnvelope } from './ApiResult';
import { isNo } from './verdictOn';

/** What is odd about the servers' answers. Of each oddity the developers hear once a start, and never what was sent. */

const MOST_KEPT = 20;

/** The newest first. */
let answers: { path: string; body: unknown }[] = [];
atLogout(() => {
  answers = [];
});

const told = new Set<string>();

function tell(path: string, cause: string) {
  const oddity = `${path}: ${cause}`;
  if (told.has(oddity)) return;
  told.add(oddity);
  reportError(new Error(oddity), 'answer');
}

/** Such as "validate", "v2" or "appConfig.json", and not an id or a code, which may tell who has asked. */
const isWord = (part: string) => /^([a-z][a-z-]*(\.json)?|[a-z]*v\d)$/i.test(part) && !/^[A-Z]{2}/.test(part);

function pathOf(url: string): string {
  const [path = ''] = url.replace(/^https?:\/\/[^/]+/, '').split(/[?#]/);
  const parts = path.split('/').filter(Boolean);
  // What follows "addCash/validate" is whatever the player has typed.
  return parts.map((part, at) => (isWord(part) && parts[at - 2] !== 'addCash' ? part : '…')).join('/');
}

/** Every call notes what it has come to; one without an answer has no status. */
export function noteAnswer(url: string, status: number | undefined, body?: unknown) {
  if (!status) return;
  const path = pathOf(url);
  if (status >= 500) tell(path, `status ${status}`);
  // A refusal has a form of its own.
  else if (status < 300 && !isNo((body as ServerEnvelope | undefined)?.status?.success))
    answers = [{ path, body }, ...answers].slice(0, MOST_KEPT);
}

interface Misfit {
  given: unknown;
  /** Of the field. */
  name?: string;
}

/** Tells of the misfits that are the value itself or in it, and takes them out. A list's entries have its name. */
function tellThoseIn(value: unknown, path: string, left: Map<string, Misfit>, name?: string) {
  for (const [cause, misfit] of left) {
    if (value !== misfit.given || (name !== misfit.name && typeof value !== 'object')) continue;
    tell(path, cause);
    left.delete(cause);
  }
  if (left.size === 0 || typeof value !== 'object' || value === null) return;
  for (const [key, entry] of Object.entries(value)) tellThoseIn(entry, path, left, Array.isArray(value) ? name : key);
}

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value);

/** Servers write "nothing" in many ways, also as false or 0. */
const isNothing = (given: unknown) => !given || (typeof given === 'object' && Object.keys(given).length === 0);

let misfits = new Map<string, Misfit>();

/** One walk through the answers for all of them: settings are long, and phones slow. */
function tellMisfits() {
  const noted = misfits;
  misfits = new Map();
  for (const { path, body } of answers) if (noted.size > 0) tellThoseIn(body, path, noted);
}

/** For whoever leaves out what is of another type than is `due`. What no answer holds is no server's fault. */
export function noteMisfit(due: unknown, given: unknown, name?: string) {
  if (isNothing(given)) return;
  // All entries of a list are told together, and not before reducers have done: reports read the store.
  if (misfits.size === 0) void Promise.resolve().then(tellMisfits);
  misfits.set(`${name ?? 'answer'} is ${kindOf(given)}, not ${kindOf(due)}`, { given, name });
}
