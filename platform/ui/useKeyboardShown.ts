import { useEffect, useState } from 'react';
import { onKeyboard } from '@/device/keyboard';

export function useKeyboardShown(): boolean {
  const [isShown, setShown] = useState(false);
  useEffect(() => onKeyboard({ shown: () => setShown(true), hidden: () => setShown(false) }), []);
  return isShown;
}
