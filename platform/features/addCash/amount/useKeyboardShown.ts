import { useEffect, useState } from 'react';
import { dismissKeyboard, onKeyboard } from '@/device/keyboard';

/** The amount step has less room while the keyboard is up. */
export function useKeyboardShown(): boolean {
  const [isShown, setShown] = useState(false);
  useEffect(
    () =>
      onKeyboard({
        shown: () => setShown(true),
        hidden: () => {
          setShown(false);
          // Android leaves the field focused.
          dismissKeyboard();
        },
      }),
    [],
  );
  return isShown;
}
