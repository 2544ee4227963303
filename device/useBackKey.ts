import { useEffect, useEffectEvent } from 'react';
import { onBackKey } from './backKey';

/** Takes the back key, and Escape, from whatever lies below; of something that opens and closes, while it is open. */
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
