import { useEffect, useState } from 'react';

const REFRESH_MS = 2_000;

/** Pull-to-refresh for a screen that has nothing to reload: pulling it down only shows the indicator for a moment. */
export function useRefreshIndicator() {
  const [isRunning, setRunning] = useState(false);
  useEffect(() => {
    if (!isRunning) return;
    const timer = setTimeout(() => setRunning(false), REFRESH_MS);
    return () => clearTimeout(timer);
  }, [isRunning]);
  return { isRunning, start: () => setRunning(true) };
}
