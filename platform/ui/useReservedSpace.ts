import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent, useState } from 'react';

/**
 * Whether to reserve space for content that loads late, such as a banner. The elements below must not move under the
 * player's finger, so the result changes only when the screen is opened or left. `isEmpty` is true once it is certain
 * that there is no content, and false while it loads.
 */
export function useReservedSpace(isEmpty: boolean): boolean {
  const [isReserved, setReserved] = useState(!isEmpty);
  const update = useEffectEvent(() => setReserved(!isEmpty));
  useFocusEffect(
    useCallback(() => {
      update();
      return () => update();
    }, []),
  );
  return isReserved;
}
