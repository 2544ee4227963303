import { useRef } from 'react';

/** For requests that may overtake each other. `begin` returns a function that says if its request is the latest. */
export function useLatestRequest() {
  const last = useRef(0);
  return {
    begin: () => {
      last.current += 1;
      const own = last.current;
      return () => own === last.current;
    },
  };
}
