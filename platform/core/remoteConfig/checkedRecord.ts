import { noteMisfit } from '../http/oddAnswers';
import { fitted } from '../utils/fitted';
import { isRecord } from '../utils/isRecord';

/**
 * A record from the servers, without the fields that have another type than the built-in record's: to their readers
 * they were never sent, and have a value of their own. A text in place of a switch would else count as "on", and one in
 * place of a list would break the screen. Fields that the built-in record does not have stay as they are.
 */
export function checkedRecord(builtIn: object | undefined, given: object): object {
  const model = (builtIn ?? {}) as Record<string, unknown>;
  const fields = Object.entries(given).map(([name, value]) => [name, checkedValue(model[name], value, name)] as const);
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined));
}

/** Undefined for a value of another type. */
function checkedValue(builtIn: unknown, given: unknown, name: string): unknown {
  if (builtIn === undefined || builtIn === null) return given;
  if (typeof builtIn !== 'object') return fitted(builtIn, given, name);
  if (Array.isArray(builtIn) && Array.isArray(given)) return checkedList(builtIn, given);
  if (isRecord(builtIn) && isRecord(given)) return checkedRecord(builtIn, given);
  noteMisfit(builtIn, given, name);
  return undefined;
}

/** A list holds either records, or lists, or plain values, as its built-in first entry does. */
function checkedList([sample]: unknown[], given: unknown[]): unknown[] {
  if (sample === undefined) return given;
  return given.filter(
    (entry) => entry !== null && isRecord(entry) === isRecord(sample) && Array.isArray(entry) === Array.isArray(sample),
  );
}
