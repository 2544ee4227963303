import { useRef } from 'react';

/**
 * For requests whose responses may arrive in another order. Call `begin` before each request. It returns a function that
 * says, once the response is there, whether this is still the latest request.
 */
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
