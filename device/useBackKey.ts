import { useEffect, useEffectEvent } from 'react';
import { onBackKey } from './backKey';

/** Calls `onPress` for the back key or Escape while `isOpen`. Of several components, only the last opened reacts. */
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
