import type { EventService } from './eventOutbox';

declare const heardBy: unique symbol;

/** The name under which a service's reports know an event. Calls take no bare text, which could be misspelt. */
export type EventName<Service extends EventService> = string & { readonly [heardBy]: Service };

/** A feature's table of events for one service. */
export const eventNames = <Service extends EventService, Key extends string>(
  _service: Service,
  names: Record<Key, string>,
) => names as Readonly<Record<Key, EventName<Service>>>;
