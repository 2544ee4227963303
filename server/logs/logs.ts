import { redactRecord } from '@/protocol/redact';
import type { LoggedEvent, LoggedRequest } from '../control/contract';

const MAX_ENTRIES = 5_000;

/**
 * Matches UPI IDs, but not email addresses, whose host has a dot. The lookbehind prevents matches that start inside a
 * word: without it, a very long word would take minutes.
 */
const UPI_IDS = /(?<![\w.-])[\w.-]{2,}@[a-z][a-z0-9]+(?!\.?\w)/gi;

/** Masks UPI IDs string by string: in the whole JSON, the "n" of an escaped line break would look like part of one. */
const maskUpiIds = <T>(entry: T): T =>
  JSON.parse(JSON.stringify(entry), (_name, value) =>
    typeof value === 'string' ? value.replace(UPI_IDS, '…') : value,
  );

/** The requests and events that the server has received. Tests read them under /control. */
export class Logs {
  readonly requests: LoggedRequest[] = [];
  readonly events: LoggedEvent[] = [];

  constructor(private readonly clock: { now(): number }) {}

  request(entry: Omit<LoggedRequest, 'at' | 'hadSecrets'>) {
    const masked = maskUpiIds(redactRecord(entry));
    // Not always a fault in the app: some calls have to send secrets, such as a sign-in.
    const hadSecrets = JSON.stringify(masked) !== JSON.stringify(entry);
    this.append(this.requests, { ...masked, hadSecrets, at: this.clock.now() });
  }

  event(entry: Omit<LoggedEvent, 'at'>) {
    this.append(this.events, { ...redactRecord(entry), at: this.clock.now() });
  }

  private append<T>(list: T[], entry: T) {
    list.push(entry);
    if (list.length > MAX_ENTRIES) list.shift();
  }
}
