import { redacted } from '@/protocol/redact';
import type { LoggedEvent, LoggedRequest } from '../control/contract';

const KEPT = 5_000;

/** Not e-mail addresses, whose host has a dot. Begun anew inside a word, a long one would be searched for minutes. */
const UPI_IDS = /(?<![\w.-])[\w.-]{2,}@[a-z][a-z0-9]+(?!\.?\w)/gi;

/** Text by text: in the JSON of them all, the "n" of a line's end would pass for the beginning of an id. */
const withoutUpiIds = <T>(entry: T): T =>
  JSON.parse(JSON.stringify(entry), (_name, value) =>
    typeof value === 'string' ? value.replace(UPI_IDS, '…') : value,
  );

/** What the server has received. Tests read it under /control. */
export class Logs {
  readonly requests: LoggedRequest[] = [];
  readonly events: LoggedEvent[] = [];

  constructor(private readonly clock: { now(): number }) {}

  request(entry: Omit<LoggedRequest, 'at' | 'hadSecrets'>) {
    const kept = withoutUpiIds(redacted(entry));
    const hadSecrets = JSON.stringify(kept) !== JSON.stringify(entry);
    this.keep(this.requests, { ...kept, hadSecrets, at: this.clock.now() });
  }

  event(entry: Omit<LoggedEvent, 'at'>) {
    this.keep(this.events, { ...redacted(entry), at: this.clock.now() });
  }

  private keep<T>(list: T[], entry: T) {
    list.push(entry);
    if (list.length > KEPT) list.shift();
  }
}
