import { useRef } from 'react';

/** For requests that may overtake each other. `begin` returns a function that says if its request is the latest. */
export function useLatestRequest() {
  const latestId = useRef(0);
  return {
    begin: () => {
      latestId.current += 1;
      const id = latestId.current;
      return () => id === latestId.current;
    },
  };
}
