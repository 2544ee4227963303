import { NativeEventEmitter, NativeModules } from 'react-native';
import { BUNDLE_PROGRESS_EVENT, type Bundles } from './bundles.types';
import { restartApp } from './lifecycle';

/** The host app's module has the same calls. Without it the app runs the scripts that it was built with. */
const host = (): Partial<Bundles> => NativeModules.BundleUpdates ?? {};

export const bundles: Bundles = {
  running: async () => (await host().running?.()) ?? undefined,
  check: async () => (await host().check?.()) ?? undefined,
  async download(bundle, onProgress) {
    // By it the module hears that somebody listens: an iPhone's sends nothing before.
    const events = onProgress && new NativeEventEmitter(NativeModules.BundleUpdates);
    const progress = events?.addListener(BUNDLE_PROGRESS_EVENT, onProgress as (bytes: unknown) => void);
    try {
      await host().download?.(bundle);
    } finally {
      progress?.remove();
    }
  },
  install: async (bundle, minimumBackgroundSeconds) => host().install?.(bundle, minimumBackgroundSeconds),
  restart: () => (host().restart ?? restartApp)(),
  notifyReady: async () => host().notifyReady?.(),
};
