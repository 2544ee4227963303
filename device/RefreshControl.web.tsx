import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { PullToRefreshProps } from './RefreshControl.types';

const PULL_TO_START = 72;

/** The scroll view passes itself as the child. A pull only starts while it is scrolled to the top. */
export function PullToRefresh({ refreshing, onRefresh, style, children }: PullToRefreshProps) {
  const host = useRef<View>(null);
  const [pulled, setPulled] = useState(0);
  const refresh = useRef(onRefresh);
  useEffect(() => {
    refresh.current = onRefresh;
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
      setPulled(Math.min(distance, PULL_TO_START));
    };
    const end = () => {
      if (distance >= PULL_TO_START) refresh.current?.();
      startY = undefined;
      distance = 0;
      setPulled(0);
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
  const visible = refreshing || pulled > 0;
  return (
    <View ref={host} style={[styles.host, style]}>
      {visible && (
        <View style={[styles.spinner, { opacity: refreshing ? 1 : pulled / PULL_TO_START }]}>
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
