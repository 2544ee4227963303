import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

interface Pages {
  total: number;
  width: number;
  /** 0 means that the pages don't turn automatically. */
  periodMs: number;
}

/** Turns the pages of a ScrollView while its screen is in front and not touched. Spread the result on it. */
export function useAutoScroll({ total, width, periodMs }: Pages) {
  const row = useRef<ScrollView>(null);
  const offset = useRef(0);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const isInFront = useRef(false);

  const stop = useCallback(() => clearInterval(timer.current), []);
  const start = useCallback(() => {
    stop();
    if (!isInFront.current || !periodMs || total < 2) return;
    timer.current = setInterval(() => {
      const next = (Math.round(offset.current / width) + 1) % total;
      row.current?.scrollTo({ x: next * width, animated: true });
    }, periodMs);
  }, [stop, periodMs, total, width]);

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
    ref: row,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      offset.current = nativeEvent.contentOffset.x;
    },
    scrollEventThrottle: 16,
    // For browsers, in which scroll views don't send drag events.
    onTouchStart: stop,
    onTouchEnd: start,
    // On a phone, the scroll view cancels the touch once it scrolls, although the finger is still down. The drag event
    // then stops the timer again.
    onTouchCancel: start,
    onScrollBeginDrag: stop,
    onScrollEndDrag: start,
  };
}
