import { useEffect, useState } from 'react';
import { RefreshControl } from 'react-native';
import type { PullToRefreshProps } from './RefreshControl.types';

/** For a scroll view's `refreshControl`. Seen after a pull alone: an iPhone moves the whole page down for it. */
export function PullToRefresh({ refreshing, onRefresh, ...props }: PullToRefreshProps) {
  const [isPulled, setPulled] = useState(false);
  useEffect(() => {
    if (!refreshing) setPulled(false);
  }, [refreshing]);
  const pull = () => {
    setPulled(true);
    onRefresh?.();
  };
  return (
    <RefreshControl
      {...props}
      refreshing={refreshing && isPulled}
      onRefresh={pull}
      colors={['#5B43C9']}
      tintColor="#5B43C9"
    />
  );
}
