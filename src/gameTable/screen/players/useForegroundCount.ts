import { useEffect, useState } from 'react';
import { onAppState } from '@/device/appState';

/** Grows with every return to the app. As a key it starts anew what may have stood still meanwhile. */
export function useForegroundCount(): number {
  const [count, setCount] = useState(0);
  useEffect(() => onAppState((state) => state === 'active' && setCount((current) => current + 1)), []);
  return count;
}
