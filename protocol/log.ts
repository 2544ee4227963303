import { redactRecord, redactText } from './redact';

function withoutSecrets(value: unknown): unknown {
  if (value instanceof Error) return redactText(value.stack ?? value.message);
  return typeof value === 'string' ? redactText(value) : redactRecord(value);
}

/** Writes to the console, without secrets. App and server must log only through this. */
export const log = {
  info: (...values: unknown[]) => console.log(...values.map(withoutSecrets)),
  warn: (...values: unknown[]) => console.warn(...values.map(withoutSecrets)),
  error: (...values: unknown[]) => console.error(...values.map(withoutSecrets)),
};
