import { NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';
import type { PerformanceStats as Stats } from './performance.types';

const host: (NativeModule & Pick<Stats, 'start' | 'stop'>) | undefined = NativeModules.PerformanceStats;

/** The phone's own measuring; a build without it never reports. */
export const PerformanceStats: Stats = {
  start: (flag = false) => host?.start(flag),
  stop: () => host?.stop(),
  addListener: (listener) =>
    host ? new NativeEventEmitter(host).addListener('performanceStatsUpdate', listener) : { remove() {} },
};
