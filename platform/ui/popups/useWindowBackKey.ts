import { pressBackKey } from '@/device/backKey';
import { inBrowser } from '@/device/system';
import { useBackKey } from '@/device/useBackKey';

/**
 * The back key of a window over the app, and of nothing below it. Give the result to the window as `onRequestClose`:
 * phones tell only the window of the key, browsers tell us.
 */
export function useWindowBackKey(onBack: () => void) {
  useBackKey(onBack);
  return inBrowser ? undefined : pressBackKey;
}
