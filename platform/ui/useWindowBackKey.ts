import { useEffect, useEffectEvent } from 'react';
import { onBackKey, pressBackKey } from '@/device/backKey';
import { inBrowser } from '@/device/system';

/**
 * The back key of a window over the app, and of nothing below it. Give the result to the window as `onRequestClose`:
 * phones tell only the window of the key, browsers tell us.
 */
export function useWindowBackKey(onBack: () => void) {
  const back = useEffectEvent(onBack);
  useEffect(() => {
    const press = () => {
      back();
      return true;
    };
    return onBackKey(press);
  }, []);
  return inBrowser ? undefined : pressBackKey;
}
