import { reportInvalidValue } from '../http/malformedReplies';
import { isRecord } from '../utils/isRecord';
import { validFields } from '../utils/validFields';

/**
 * Returns a record of the remote configuration without the fields whose type differs from the built-in record's. Their
 * readers then use their own defaults. Otherwise a string in place of a boolean would count as true, and one in place
 * of a list would crash the screen. Fields that the built-in record lacks are kept.
 */
export function checkedRecord(builtIn: object | undefined, record: object): object {
  const model = (builtIn ?? {}) as Record<string, unknown>;
  const fields = Object.entries(record).map(([name, value]) => [name, checkedValue(model[name], value, name)] as const);
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined));
}

/** Returns the value, converted if necessary, or undefined if its type differs from the built-in one's. */
function checkedValue(builtIn: unknown, value: unknown, name: string): unknown {
  if (builtIn === undefined || builtIn === null) return value;
  if (typeof builtIn !== 'object') return validFields(builtIn, value, name);
  if (Array.isArray(builtIn) && Array.isArray(value)) return checkedList(builtIn, value);
  if (isRecord(builtIn) && isRecord(value)) return checkedRecord(builtIn, value);
  reportInvalidValue(builtIn, value, name);
  return undefined;
}

/** All entries of a list must be of the same kind as the first built-in one: objects, lists or plain values. */
function checkedList([sample]: unknown[], list: unknown[]): unknown[] {
  if (sample === undefined) return list;
  return list.filter(
    (entry) => entry !== null && isRecord(entry) === isRecord(sample) && Array.isArray(entry) === Array.isArray(sample),
  );
}
