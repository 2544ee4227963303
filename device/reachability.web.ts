import type { OnReachability, Reachable } from './reachability.types';

/** Does without the package that phones use: its browser version sends a request every minute. */
export const onReachability: OnReachability = (listener) => {
  const report = () => listener(navigator.onLine);
  window.addEventListener('online', report);
  window.addEventListener('offline', report);
  report();
  return () => {
    window.removeEventListener('online', report);
    window.removeEventListener('offline', report);
  };
};

export const isReachable = async (): Promise<Reachable> => navigator.onLine;
