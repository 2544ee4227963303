import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { PullToRefreshProps } from './PullToRefresh.types';

const REFRESH_DISTANCE = 72;

/** React Native Web passes the scroll view as `children`. A pull only starts while that is scrolled to the top. */
export function PullToRefresh({ refreshing, onRefresh, style, children }: PullToRefreshProps) {
  const host = useRef<View>(null);
  const [pullDistance, setPullDistance] = useState(0);
  const latestOnRefresh = useRef(onRefresh);
  useEffect(() => {
    latestOnRefresh.current = onRefresh;
  }, [onRefresh]);
  useEffect(() => {
    const element = host.current as unknown as HTMLElement;
    let startY: number | undefined;
    let distance = 0;
    const begin = (event: TouchEvent) => {
      const scroller = element.lastElementChild;
      startY = scroller && scroller.scrollTop <= 0 ? event.touches[0]?.clientY : undefined;
    };
    const move = (event: TouchEvent) => {
      if (startY === undefined) return;
      distance = Math.max(0, (event.touches[0]?.clientY ?? startY) - startY);
      setPullDistance(Math.min(distance, REFRESH_DISTANCE));
    };
    const end = () => {
      if (distance >= REFRESH_DISTANCE) latestOnRefresh.current?.();
      startY = undefined;
      distance = 0;
      setPullDistance(0);
    };
    element.addEventListener('touchstart', begin, { passive: true });
    element.addEventListener('touchmove', move, { passive: true });
    element.addEventListener('touchend', end);
    element.addEventListener('touchcancel', end);
    return () => {
      element.removeEventListener('touchstart', begin);
      element.removeEventListener('touchmove', move);
      element.removeEventListener('touchend', end);
      element.removeEventListener('touchcancel', end);
    };
  }, []);
  const isSpinnerVisible = refreshing || pullDistance > 0;
  return (
    <View ref={host} style={[styles.host, style]}>
      {isSpinnerVisible && (
        <View style={[styles.spinner, { opacity: refreshing ? 1 : pullDistance / REFRESH_DISTANCE }]}>
          <ActivityIndicator color="#5B43C9" />
        </View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  host: { flex: 1 },
  spinner: { alignItems: 'center', left: 0, position: 'absolute', right: 0, top: 16, zIndex: 1 },
});
