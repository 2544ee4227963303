import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent } from 'react';
import { onBackKey } from '@/device/backKey';

/** The phone's back key does what the screen's arrow does, as long as the screen is in front. */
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
