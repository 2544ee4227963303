import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import { inBrowser } from '@/device/system';

interface Pages {
  pageCount: number;
  pageWidth: number;
  /** 0 means that the pages don't turn automatically. */
  periodMs: number;
}

/** Turns the pages of a ScrollView while its screen is in front and not touched. Returns props for the ScrollView. */
export function useAutoScroll({ pageCount, pageWidth, periodMs }: Pages) {
  const scrollView = useRef<ScrollView>(null);
  const offset = useRef(0);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const isInFront = useRef(false);

  const stop = useCallback(() => clearInterval(timer.current), []);
  const start = useCallback(() => {
    stop();
    if (!isInFront.current || !periodMs || pageCount < 2) return;
    timer.current = setInterval(() => {
      // A key has moved the focus into the row: Enter would then open a page that is no longer shown.
      if (inBrowser && (scrollView.current as unknown as Element | null)?.querySelector(':focus-visible')) return;
      const nextPage = (Math.round(offset.current / pageWidth) + 1) % pageCount;
      scrollView.current?.scrollTo({ x: nextPage * pageWidth, animated: true });
    }, periodMs);
  }, [stop, periodMs, pageCount, pageWidth]);

  useFocusEffect(
    useCallback(() => {
      isInFront.current = true;
      start();
      return () => {
        isInFront.current = false;
        stop();
      };
    }, [start, stop]),
  );
  useEffect(() => stop, [stop]);

  return {
    ref: scrollView,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      offset.current = nativeEvent.contentOffset.x;
    },
    scrollEventThrottle: 16,
    // For browsers, in which scroll views don't send drag events.
    onTouchStart: stop,
    onTouchEnd: start,
    onTouchCancel: start,
    // For a mouse, which may have turned the page.
    onPointerUp: start,
    // For phones. There, the touch is cancelled as soon as the row scrolls, although the finger is still down, so the
    // start of the drag has to stop the timer again.
    onScrollBeginDrag: stop,
    onScrollEndDrag: start,
  };
}
