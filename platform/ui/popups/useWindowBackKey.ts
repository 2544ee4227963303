import { pressBackKey } from '@/device/backKey';
import { inBrowser } from '@/device/system';
import { useBackKey } from '@/device/useBackKey';

/**
 * Handles the back key for a window over the app, so that nothing below it does. Pass the result to the window as
 * `onRequestClose`: on phones only the window receives the key, and this passes it on to the app's handlers. In
 * browsers the page receives the key.
 */
export function useWindowBackKey(onBack: () => void) {
  useBackKey(onBack);
  return inBrowser ? undefined : pressBackKey;
}
