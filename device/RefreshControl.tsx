import { useEffect, useState } from 'react';
import { RefreshControl } from 'react-native';
import type { PullToRefreshProps } from './RefreshControl.types';
import { system } from './system';

/** For a scroll view's `refreshControl`. An iPhone moves the whole page down for it, and so shows it after a pull alone. */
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
