import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** Returns a row's `onScroll` handler, which reports a page (from 0) when the row has come more than halfway to it. */
export function usePageInView(pageWidth: number, onPage: (at: number) => void) {
  const last = useRef(0);
  return ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const at = Math.round(nativeEvent.contentOffset.x / pageWidth);
    if (at === last.current) return;
    last.current = at;
    onPage(at);
  };
}
