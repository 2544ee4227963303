import { useEffect, useEffectEvent } from 'react';
import { onBackKey } from './backKey';

/** Handles the back key, and Escape, before anything below. `isOpen`: for something that opens and closes. */
export function useBackKey(onPress: () => void, isOpen = true) {
  const press = useEffectEvent(onPress);
  useEffect(() => {
    if (!isOpen) return;
    return onBackKey(() => {
      press();
      return true;
    });
  }, [isOpen]);
}
