import { fitted } from '../utils/fitted';
import { isRecord } from '../utils/isRecord';

type Fields = Record<string, unknown>;

const formOf = (value: unknown) => (Array.isArray(value) ? 'list' : isRecord(value) ? 'record' : 'plain');

/**
 * A record from the servers without the fields that have another type than the built-in one's: to their readers they
 * are missing, and have a value of their own. A text in place of a switch would else count as "on", and one in place of
 * a list close the screen. What the built-in record does not have stays as it is.
 */
export function soundRecord(builtIn: object | undefined, given: object): object {
  const model = builtIn as Fields | undefined;
  const fields = Object.entries(given).map(([name, value]) => [name, soundValue(model?.[name], value)] as const);
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined));
}

function soundValue(builtIn: unknown, given: unknown): unknown {
  if (builtIn === undefined || builtIn === null) return given;
  if (isRecord(builtIn)) return isRecord(given) ? soundRecord(builtIn, given) : undefined;
  if (!Array.isArray(builtIn)) return fitted(builtIn, given);
  if (!Array.isArray(given)) return undefined;
  return builtIn.length > 0 ? given.filter((entry) => formOf(entry) === formOf(builtIn[0]) && entry !== null) : given;
}
