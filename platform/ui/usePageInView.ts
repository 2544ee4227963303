import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** Returns a row's `onScroll` handler, which calls `onPage` once more than half of another page is in view. */
export function usePageInView(pageWidth: number, onPage: (index: number) => void) {
  const last = useRef(0);
  return ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const index = Math.round(nativeEvent.contentOffset.x / pageWidth);
    if (index === last.current) return;
    last.current = index;
    onPage(index);
  };
}
