import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

interface Pages {
  total: number;
  width: number;
  /** 0: they do not turn by themselves. */
  periodMs: number;
}

/** Turns the pages of a row one by one, while its screen is in front and nobody touches them. Spread it on the row. */
export function useTurningPages({ total, width, periodMs }: Pages) {
  const row = useRef<ScrollView>(null);
  const left = useRef(0);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const isInFront = useRef(false);

  const stop = useCallback(() => clearInterval(timer.current), []);
  const start = useCallback(() => {
    stop();
    if (!isInFront.current || !periodMs || total < 2) return;
    timer.current = setInterval(() => {
      const next = (Math.round(left.current / width) + 1) % total;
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
      left.current = nativeEvent.contentOffset.x;
    },
    scrollEventThrottle: 16,
    // A browser's scroll views tell of no drag.
    onTouchStart: stop,
    onTouchEnd: start,
    // A phone's scroll view takes the touch away once it moves, with the finger still on it.
    onTouchCancel: start,
    onScrollBeginDrag: stop,
    onScrollEndDrag: start,
  };
}
