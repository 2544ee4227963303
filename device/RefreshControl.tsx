import { RefreshControl } from 'react-native';
import type { PullToRefreshProps } from './RefreshControl.types';

/** For a scroll view's `refreshControl`. */
export function PullToRefresh(props: PullToRefreshProps) {
  return <RefreshControl {...props} colors={['#5B43C9']} tintColor="#5B43C9" />;
}
