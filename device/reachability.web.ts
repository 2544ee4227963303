import type { OnReachability, Reachable } from './reachability.types';

/**
 * Reports whether the browser is online, now and after changes. Doesn't use the package for phones, because its browser
 * version sends requests to a third party to find out.
 */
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
