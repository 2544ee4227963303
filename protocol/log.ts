import { redact, redacted } from './redact';

function withoutSecrets(value: unknown): unknown {
  if (value instanceof Error) return redact(value.stack ?? value.message);
  return typeof value === 'string' ? redact(value) : redacted(value);
}

/** Writes to the console, without secrets. App and server must log only through this. */
export const log = {
  info: (...values: unknown[]) => console.log(...values.map(withoutSecrets)),
  warn: (...values: unknown[]) => console.warn(...values.map(withoutSecrets)),
  error: (...values: unknown[]) => console.error(...values.map(withoutSecrets)),
};
