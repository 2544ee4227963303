import { useEffect, useEffectEvent, useState } from 'react';
import { onKeyboard } from '@/device/keyboard';

/** Whether the on-screen keyboard is open. Calls `onHidden` whenever it closes. */
export function useKeyboardShown(onHidden?: () => void): boolean {
  const [isShown, setShown] = useState(false);
  const hide = useEffectEvent(() => {
    setShown(false);
    onHidden?.();
  });
  useEffect(() => onKeyboard({ shown: () => setShown(true), hidden: () => hide() }), []);
  return isShown;
}
