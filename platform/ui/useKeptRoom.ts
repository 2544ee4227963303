import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent, useState } from 'react';

/**
 * Whether there is room for what comes late. What stands below must not move under the player's finger, so the room
 * comes and goes only between two visits. Call it empty only once that is known.
 */
export function useKeptRoom(isEmpty: boolean): boolean {
  const [isKept, setKept] = useState(!isEmpty);
  const settle = useEffectEvent(() => setKept(!isEmpty));
  useFocusEffect(
    useCallback(() => {
      settle();
      return () => settle();
    }, []),
  );
  return isKept;
}
