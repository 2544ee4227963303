import type { EventService } from './eventOutbox';

declare const serviceBrand: unique symbol;

/**
 * The name of an event that `eventNames` has declared. Any other string doesn't compile, so names can't be misspelt.
 */
export type EventName<Service extends EventService> = string & { readonly [serviceBrand]: Service };

/** Declares the names of a feature's events for one service. */
export const eventNames = <Service extends EventService, Key extends string>(
  _service: Service,
  names: Record<Key, string>,
) => names as Readonly<Record<Key, EventName<Service>>>;
