import { useEffect, useState } from 'react';
import { onAppState } from '@/device/appState';

/**
 * Counts how often the user has returned to the app. As part of a `key`, it restarts a component whose animation may
 * have stopped in the background.
 */
export function useForegroundCount(): number {
  const [count, setCount] = useState(0);
  useEffect(() => onAppState((state) => state === 'active' && setCount((current) => current + 1)), []);
  return count;
}
