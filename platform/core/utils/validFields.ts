import { reportInvalidValue } from '../http/malformedReplies';
import { isNo, isYes } from '../http/verdictOn';
import { isRecord } from './isRecord';

/** Stands for an id in a model. Ids that contain letters, or more digits than a number can hold, stay strings. */
export const ANY_ID = Symbol('id') as unknown as number | string;

/** Any field may be missing; in the entries of lists too, although their type does not say so. */
export type ValidFields<T> = T extends readonly unknown[]
  ? T
  : T extends object
    ? { [K in keyof T]?: ValidFields<T[K]> }
    : T;

function validText(value: unknown): string | undefined {
  return typeof value === 'string' || typeof value === 'number' ? String(value) : undefined;
}

function validNumber(value: unknown): number | undefined {
  const mayBeNumber = typeof value === 'number' || (typeof value === 'string' && value.trim() !== '');
  return mayBeNumber && Number.isFinite(Number(value)) ? Number(value) : undefined;
}

function validId(value: unknown): number | string | undefined {
  const number = validNumber(value);
  return String(number) === String(value) ? number : validText(value);
}

function validFlag(value: unknown): boolean | undefined {
  if (isYes(value)) return true;
  return isNo(value) ? false : undefined;
}

function validList(sample: unknown, value: unknown, name?: string): unknown[] | undefined {
  const list = typeof value === 'string' ? [value] : value;
  return Array.isArray(list)
    ? list.map((entry) => validFields(sample, entry, name)).filter((entry) => entry !== undefined)
    : undefined;
}

function validRecord(model: Record<string, unknown>, value: unknown): object | undefined {
  if (!isRecord(value)) return undefined;
  const fields = Object.entries(model).map(([name, sample]) => [name, validFields(sample, value[name], name)]);
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined));
}

/**
 * Checks a value from a server against a model, which has a sample value for each field: the model `{ count: 0 }` turns
 * `{ count: "5", other: 1 }` into `{ count: 5 }`. The first entry of a list is the model for all its entries.
 *
 * Numbers and strings are converted to each other, 1 and "true" to true, 0 and "false" to false, and a single string to
 * a list. Fields of any other type are left out, as if they were missing. Unless they are empty, they are also reported
 * to the developers; if `value` is a single field, pass its `name` for that.
 */
export function validFields<T>(model: T, value: unknown, name?: string): ValidFields<T> | undefined {
  const convert = () => {
    if (value === null || value === undefined) return undefined;
    if (model === ANY_ID) return validId(value);
    if (typeof model === 'string') return validText(value);
    if (typeof model === 'number') return validNumber(value);
    if (typeof model === 'boolean') return validFlag(value);
    if (Array.isArray(model)) return validList(model[0], value, name);
    if (isRecord(model)) return validRecord(model, value);
    // Any other sample, such as null, only decides the type.
    return typeof value === typeof model ? value : undefined;
  };
  const result = convert();
  if (result === undefined) reportInvalidValue(model, value, name);
  return result as ValidFields<T> | undefined;
}

/** Like `validFields`, for a list whose entries are identified by position: invalid ones become undefined. */
export function validInPlace<T>(sample: T, value: unknown): (ValidFields<T> | undefined)[] | undefined {
  if (Array.isArray(value)) return value.map((entry) => validFields(sample, entry));
  reportInvalidValue([], value);
  return undefined;
}
