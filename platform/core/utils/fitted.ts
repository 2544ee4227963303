import { noteMisfit } from '../http/oddAnswers';
import { isNo, isYes } from '../http/verdictOn';
import { isRecord } from './isRecord';

/** Stands in a model for an id. Some have letters, or more digits than a number holds: those stay texts. */
export const ANY_ID = Symbol('id') as unknown as number | string;

/** All may be missing. */
export type Fitted<T> = T extends readonly unknown[] ? T : T extends object ? { [K in keyof T]?: Fitted<T[K]> } : T;

function fittedText(given: unknown): string | undefined {
  return typeof given === 'string' || typeof given === 'number' ? String(given) : undefined;
}

function fittedNumber(given: unknown): number | undefined {
  const isWritten = typeof given === 'number' || (typeof given === 'string' && given.trim() !== '');
  return isWritten && Number.isFinite(Number(given)) ? Number(given) : undefined;
}

function fittedId(given: unknown): number | string | undefined {
  const number = fittedNumber(given);
  return String(number) === String(given) ? number : fittedText(given);
}

function fittedFlag(given: unknown): boolean | undefined {
  if (isYes(given)) return true;
  return isNo(given) ? false : undefined;
}

function fittedList(sample: unknown, given: unknown, name?: string): unknown[] | undefined {
  const list = typeof given === 'string' ? [given] : given;
  return Array.isArray(list)
    ? list.map((entry) => fitted(sample, entry, name)).filter((entry) => entry !== undefined)
    : undefined;
}

function fittedRecord(model: Record<string, unknown>, given: unknown): object | undefined {
  if (!isRecord(given)) return undefined;
  const fields = Object.entries(model).map(([name, sample]) => [name, fitted(sample, given[name], name)]);
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined));
}

/**
 * What a record from outside has in common with a model: fields of another type are left out, as if they had not been
 * told. Numbers and texts turn into each other, 1 and "true" into a yes, 0 and "false" into a no, and a single text into
 * a list of one. A list's first entry is the model of all. The error reports hear of what is left out; of a single value
 * only when they are told the `name` of its field.
 */
export function fitted<T>(model: T, given: unknown, name?: string): Fitted<T> | undefined {
  const inCommon = () => {
    if (given === null || given === undefined) return undefined;
    if (model === ANY_ID) return fittedId(given);
    if (typeof model === 'string') return fittedText(given);
    if (typeof model === 'number') return fittedNumber(given);
    if (typeof model === 'boolean') return fittedFlag(given);
    if (Array.isArray(model)) return fittedList(model[0], given, name);
    if (isRecord(model)) return fittedRecord(model, given);
    return typeof given === typeof model ? given : undefined;
  };
  const taken = inCommon();
  if (taken === undefined) noteMisfit(model, given, name);
  return taken as Fitted<T> | undefined;
}

/** A list whose entries count by their places: one that is missing, or of another type, leaves its place empty. */
export function fittedInPlace<T>(sample: T, given: unknown): (Fitted<T> | undefined)[] | undefined {
  if (Array.isArray(given)) return given.map((entry) => fitted(sample, entry));
  noteMisfit([], given);
  return undefined;
}
