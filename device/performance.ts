import { NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';
import type { PerformanceStats as Stats } from './performance.types';

const nativeModule: (NativeModule & Pick<Stats, 'start' | 'stop'>) | undefined = NativeModules.PerformanceStats;

/** The host app's measurements. Without its module, nothing is reported. */
export const PerformanceStats: Stats = {
  start: (flag = false) => nativeModule?.start(flag),
  stop: () => nativeModule?.stop(),
  addListener: (listener) =>
    nativeModule
      ? new NativeEventEmitter(nativeModule).addListener('performanceStatsUpdate', listener)
      : { remove() {} },
};
