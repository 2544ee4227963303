import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/**
 * Returns the `onScroll` handler for a horizontal row of pages, such as offers. It calls `onPage` with the page's index
 * once more than half of that page is in view.
 */
export function usePageInView(pageWidth: number, onPage: (index: number) => void) {
  const last = useRef(0);
  return ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const index = Math.round(nativeEvent.contentOffset.x / pageWidth);
    if (index === last.current) return;
    last.current = index;
    onPage(index);
  };
}
