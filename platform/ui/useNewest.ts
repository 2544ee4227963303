import { useRef } from 'react';

/** For questions that may overtake each other: `begin` answers whether its question is still the last one asked. */
export function useNewest() {
  const last = useRef(0);
  return {
    begin: () => {
      last.current += 1;
      const own = last.current;
      return () => own === last.current;
    },
  };
}
