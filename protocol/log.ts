import { redact, redacted } from './redact';

function clean(value: unknown): unknown {
  if (value instanceof Error) return redact(value.stack ?? value.message);
  return typeof value === 'string' ? redact(value) : redacted(value);
}

/** App and server write to the console only through this: it removes secrets. */
export const log = {
  info: (...values: unknown[]) => console.log(...values.map(clean)),
  warn: (...values: unknown[]) => console.warn(...values.map(clean)),
  error: (...values: unknown[]) => console.error(...values.map(clean)),
};
