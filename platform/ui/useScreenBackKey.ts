import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent } from 'react';
import { onBackKey } from '@/device/backKey';

/** Makes the back key do the same as the screen's back arrow while the screen is in front. */
export function useScreenBackKey(goBack: () => void) {
  const press = useEffectEvent(goBack);
  useFocusEffect(
    useCallback(
      () =>
        onBackKey(() => {
          press();
          return true;
        }),
      [],
    ),
  );
}
