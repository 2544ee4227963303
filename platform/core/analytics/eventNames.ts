import type { EventService } from './eventOutbox';

declare const serviceBrand: unique symbol;

/** An event's name in a service's reports. A branded type, so that a misspelt string doesn't compile. */
export type EventName<Service extends EventService> = string & { readonly [serviceBrand]: Service };

/** Declares a feature's events for one service. */
export const eventNames = <Service extends EventService, Key extends string>(
  _service: Service,
  names: Record<Key, string>,
) => names as Readonly<Record<Key, EventName<Service>>>;
