import { useEffect, useState } from 'react';
import { RefreshControl } from 'react-native';
import type { PullToRefreshProps } from './RefreshControl.types';
import { system } from './system';

/** For a scroll view's `refreshControl`. On iOS it pushes the whole page down, and so is only shown after a pull. */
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
      refreshing={refreshing && (isPulled || system !== 'ios')}
      onRefresh={pull}
      colors={['#5B43C9']}
      tintColor="#5B43C9"
    />
  );
}
