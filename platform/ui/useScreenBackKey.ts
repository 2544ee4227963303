import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent } from 'react';
import { onBackKey } from '@/device/backKey';
import { isPopupOpen } from './popups/openPopups';

/**
 * Makes the phone's or browser's back key call `goBack`, like the screen's back arrow, while the screen is in front.
 */
export function useScreenBackKey(goBack: () => void) {
  const goBackNow = useEffectEvent(goBack);
  useFocusEffect(
    useCallback(
      () =>
        onBackKey(() => {
          // A popup that opened before the screen came to the front has an older handler, which is called next.
          if (isPopupOpen()) return false;
          goBackNow();
          // Handled: nothing else reacts to the key.
          return true;
        }),
      [],
    ),
  );
}
