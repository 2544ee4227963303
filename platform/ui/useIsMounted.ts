import { useEffect, useRef } from 'react';

/** Returns a ref that is true while the screen is mounted, for responses that may arrive after it has closed. */
export function useIsMounted() {
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return isMounted;
}
