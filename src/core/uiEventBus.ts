import { log } from '@/protocol/log';
import type { UiEvents } from './EM_UI_EVENTS';

type Name = keyof UiEvents;
type Listener<N extends Name> = (payload: UiEvents[N]) => void;
type Payload<N extends Name> = undefined extends UiEvents[N] ? [] : [payload: UiEvents[N]];

// So many listeners of one event mean that somebody forgets to remove them.
const MANY_LISTENERS = 35;
const listeners = new Map<Name, Listener<never>[]>();

/** Tells screens, sockets and animations of each other at once, where a change in the store would come too late. */
export const uiEventBus = {
  /** Returns after every listener has run. */
  emit<N extends Name>(name: N, ...[payload]: Payload<N>) {
    for (const listener of [...(listeners.get(name) ?? [])]) (listener as Listener<N>)(payload as UiEvents[N]);
  },

  /** Answers with what removes the listener again. */
  on<N extends Name>(name: N, listener: Listener<N>): () => void {
    const list = listeners.get(name) ?? [];
    listeners.set(name, [...list, listener]);
    if (list.length === MANY_LISTENERS) log.warn(`More than ${MANY_LISTENERS} listeners of ${name}`);
    return () => uiEventBus.removeListener(name, listener);
  },

  removeListener<N extends Name>(name: N, listener: Listener<N>) {
    const list = listeners.get(name) ?? [];
    const at = list.lastIndexOf(listener);
    const left = list.filter((_, index) => index !== at);
    listeners.set(name, left);
  },
};
