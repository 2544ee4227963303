import { useEffect, useRef } from 'react';
import type { ScrollView } from 'react-native';

/** The phone lays a new line out a moment after it was drawn. */
const LAYOUT_MS = 100;

/** For a `Screen` whose last field is wrong: the reason below the field must not lie hidden under the main button. */
export function useEndInSight(isWanted: boolean) {
  const scroll = useRef<ScrollView>(null);
  useEffect(() => {
    if (!isWanted) return;
    const timer = setTimeout(() => scroll.current?.scrollToEnd(), LAYOUT_MS);
    return () => clearTimeout(timer);
  }, [isWanted]);
  return scroll;
}
