import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent } from 'react';
import { onBackKey } from '@/device/backKey';

/**
 * Makes the phone's or browser's back key call `goBack`, like the screen's back arrow, while the screen is in front.
 */
export function useScreenBackKey(goBack: () => void) {
  const goBackNow = useEffectEvent(goBack);
  useFocusEffect(
    useCallback(
      () =>
        onBackKey(() => {
          goBackNow();
          // Handled: nothing else reacts to the key.
          return true;
        }),
      [],
    ),
  );
}
