import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** For a row's `onScroll`: tells the page, from 0, as soon as the row has come more than half-way to it. */
export function usePageInView(pageWidth: number, onPage: (at: number) => void) {
  const last = useRef(0);
  return ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const at = Math.round(nativeEvent.contentOffset.x / pageWidth);
    if (at === last.current) return;
    last.current = at;
    onPage(at);
  };
}
