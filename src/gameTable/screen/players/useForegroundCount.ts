import { useEffect, useState } from 'react';
import { onAppState } from '@/device/appState';

/** Counts the returns to the app. In a `key`, it restarts animations that may have stopped in the background. */
export function useForegroundCount(): number {
  const [count, setCount] = useState(0);
  useEffect(() => onAppState((state) => state === 'active' && setCount((current) => current + 1)), []);
  return count;
}
