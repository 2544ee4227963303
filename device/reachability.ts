import NetInfo from '@react-native-community/netinfo';
import type { OnReachability, Reachable } from './reachability.types';

export const onReachability: OnReachability = (listener) =>
  NetInfo.addEventListener((state) => listener(state.isInternetReachable));

export const isReachable = async (): Promise<Reachable> => (await NetInfo.fetch()).isInternetReachable;
