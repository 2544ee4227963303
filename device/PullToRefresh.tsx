import { useEffect, useState } from 'react';
import { RefreshControl } from 'react-native';
import type { PullToRefreshProps } from './PullToRefresh.types';
import { system } from './system';

/**
 * Reloads a list when the player pulls it down, as a scroll view's `refreshControl`. On iOS the spinner pushes the
 * whole page down, so it is not shown when the list reloads without a pull.
 */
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
