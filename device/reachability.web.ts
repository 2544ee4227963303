import type { OnReachability, Reachable } from './reachability.types';

// The package's browser version asks a third-party host whether the page is online, which the browser already knows.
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
