import { useEffect, useEffectEvent } from 'react';
import { onBackKey } from './backKey';

/** Takes the back key, and Escape, from whatever lies below. */
export function useBackKey(onPress: () => void) {
  const press = useEffectEvent(onPress);
  useEffect(
    () =>
      onBackKey(() => {
        press();
        return true;
      }),
    [],
  );
}
