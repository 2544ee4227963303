import { redact, redacted } from './redact';

function clean(value: unknown): unknown {
  if (value instanceof Error) return redact(value.stack ?? value.message);
  return typeof value === 'string' ? redact(value) : redacted(value);
}

/** The only way to the console, for app and server: what goes there has no secret in it. */
export const log = {
  info: (...values: unknown[]) => console.log(...values.map(clean)),
  warn: (...values: unknown[]) => console.warn(...values.map(clean)),
  error: (...values: unknown[]) => console.error(...values.map(clean)),
};
