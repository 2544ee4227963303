import { redacted } from '@/protocol/redact';
import type { LoggedEvent, LoggedRequest } from '../control/contract';

const KEPT = 5_000;

/** What the server has received. Tests read it under /control. */
export class Logs {
  readonly requests: LoggedRequest[] = [];
  readonly events: LoggedEvent[] = [];

  constructor(private readonly clock: { now(): number }) {}

  request(entry: Omit<LoggedRequest, 'at'>) {
    this.keep(this.requests, { ...redacted(entry), at: this.clock.now() });
  }

  event(entry: Omit<LoggedEvent, 'at'>) {
    this.keep(this.events, { ...redacted(entry), at: this.clock.now() });
  }

  private keep<T>(list: T[], entry: T) {
    list.push(entry);
    if (list.length > KEPT) list.shift();
  }
}
