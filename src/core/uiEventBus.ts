import { log } from '@/protocol/log';
import type { UiEvents } from './EM_UI_EVENTS';

type Name = keyof UiEvents;
type Listener<N extends Name> = (payload: UiEvents[N]) => void;
type Payload<N extends Name> = undefined extends UiEvents[N] ? [] : [payload: UiEvents[N]];

// More listeners than this for one event are a sign that some are never removed.
const MAX_LISTENERS = 35;
const listeners = new Map<Name, Listener<never>[]>();

/** Announces events to parts of the game that don't import each other. A listener added later has missed them. */
export const uiEventBus = {
  /** Calls all listeners before it returns. */
  emit<N extends Name>(name: N, ...[payload]: Payload<N>) {
    for (const listener of [...(listeners.get(name) ?? [])]) (listener as Listener<N>)(payload as UiEvents[N]);
  },

  /** Adds a listener and returns a function that removes it. */
  on<N extends Name>(name: N, listener: Listener<N>): () => void {
    const list = listeners.get(name) ?? [];
    listeners.set(name, [...list, listener]);
    if (list.length === MAX_LISTENERS) log.warn(`More than ${MAX_LISTENERS} listeners of ${name}`);
    return () => uiEventBus.removeListener(name, listener);
  },

  /** Removes the listener once, even if it was added several times. */
  removeListener<N extends Name>(name: N, listener: Listener<N>) {
    const list = listeners.get(name) ?? [];
    const position = list.lastIndexOf(listener);
    const remaining = list.filter((_, index) => index !== position);
    listeners.set(name, remaining);
  },
};
