import { useEffect, useState } from 'react';
import { RefreshControl } from 'react-native';
import type { PullToRefreshProps } from './PullToRefresh.types';
import { system } from './system';

/** For a scroll view's `refreshControl`. On iOS the spinner pushes the page down, so it only appears after a pull. */
export function PullToRefresh({ refreshing, onRefresh, ...props }: PullToRefreshProps) {
  const [isPulled, setPulled] = useState(false);
  useEffect(() => {
    if (!refreshing) setPulled(false);
  }, [refreshing]);
  const refreshAfterPull = () => {
    setPulled(true);
    onRefresh?.();
  };
  return (
    <RefreshControl
      {...props}
      refreshing={refreshing && (isPulled || system !== 'ios')}
      onRefresh={refreshAfterPull}
      colors={['#5B43C9']}
      tintColor="#5B43C9"
    />
  );
}
