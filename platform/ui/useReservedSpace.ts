import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent, useState } from 'react';

/**
 * Whether to reserve space for content that loads late. The elements below must not move under the player's finger, so
 * the space appears or disappears only between two visits of the screen. Pass true only once it is certain that there
 * is no content.
 */
export function useReservedSpace(isEmpty: boolean): boolean {
  const [isReserved, setReserved] = useState(!isEmpty);
  const settle = useEffectEvent(() => setReserved(!isEmpty));
  useFocusEffect(
    useCallback(() => {
      settle();
      return () => settle();
    }, []),
  );
  return isReserved;
}
