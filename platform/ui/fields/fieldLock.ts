import { NavigationRouteContext } from '@react-navigation/native';
import { createContext, use, useEffect, useSyncExternalStore } from 'react';
import { observable } from '@/device/observable';

/** After a shorter wait, dimming the fields would only flicker. */
const DIM_DELAY_MS = 1_000;

interface Lock {
  /** The key of the screen's route, or "" for dialogs, which are outside all screens. */
  route: string;
  isLong: boolean;
}
const locks = observable<Lock[]>([]);

/** True around fields that can be changed at any time, because their screen handles changes during a request. */
export const StaysEditable = createContext(false);

const useRouteKey = () => use(NavigationRouteContext)?.key ?? '';

/** Locks the text fields of this screen while a request runs: the player must see what was sent. */
export function useLockFields(isLocking: boolean) {
  const route = useRouteKey();
  useEffect(() => {
    if (!isLocking) return;
    const lock = { route, isLong: false };
    locks.set([...locks.get(), lock]);
    const timer = setTimeout(() => {
      lock.isLong = true;
      locks.set([...locks.get()]);
    }, DIM_DELAY_MS);
    return () => {
      clearTimeout(timer);
      locks.set(locks.get().filter((other) => other !== lock));
    };
  }, [isLocking, route]);
}

/**
 * Returns `isLocked()`, for event handlers, and whether to dim the field. Ignore the input instead of disabling the
 * field, which would close the keyboard.
 */
export function useFieldLock() {
  const route = useRouteKey();
  const canLock = !use(StaysEditable);
  const isDimmed = useSyncExternalStore(locks.subscribe, () =>
    locks.get().some((lock) => canLock && lock.isLong && lock.route === route),
  );
  return { isDimmed, isLocked: () => canLock && locks.get().some((lock) => lock.route === route) };
}
