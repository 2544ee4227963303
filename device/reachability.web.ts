import type { OnReachability, Reachable } from './reachability.types';

// The stock module asks a foreign host whether it is online; the browser already knows.
export const onReachability: OnReachability = (listener) => {
  const tell = () => listener(navigator.onLine);
  window.addEventListener('online', tell);
  window.addEventListener('offline', tell);
  tell();
  return () => {
    window.removeEventListener('online', tell);
    window.removeEventListener('offline', tell);
  };
};

export const isReachable = async (): Promise<Reachable> => navigator.onLine;
