import { NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';
import type { PerformanceStats as Stats } from './performance.types';

const nativeModule: (NativeModule & Pick<Stats, 'start' | 'stop'>) | undefined = NativeModules.PerformanceStats;

/** Uses an optional native module. Without it, listeners are never called. */
export const PerformanceStats: Stats = {
  start: (flag = false) => nativeModule?.start(flag),
  stop: () => nativeModule?.stop(),
  addListener: (listener) =>
    nativeModule
      ? new NativeEventEmitter(nativeModule).addListener('performanceStatsUpdate', listener)
      : { remove() {} },
};
