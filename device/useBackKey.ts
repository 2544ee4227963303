import { useEffect, useEffectEvent } from 'react';
import { onBackKey } from './backKey';

/**
 * Calls `onPress` for the back key (or Escape) while the component is mounted and `isOpen`. Of several components, only
 * the one that opened last is called.
 */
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
