import { NativeEventEmitter, NativeModules } from 'react-native';
import { BUNDLE_PROGRESS_EVENT, type Bundles } from './bundles.types';
import { restartApp } from './lifecycle';

/** The native module has the same methods. In a build without it, there are no over-the-air updates. */
const nativeModule = (): Partial<Bundles> => NativeModules.BundleUpdates ?? {};

/** Over-the-air updates of the app's JavaScript, without a new version from the store. */
export const bundles: Bundles = {
  running: async () => (await nativeModule().running?.()) ?? undefined,
  check: async () => (await nativeModule().check?.()) ?? undefined,
  async download(bundle, onProgress) {
    // The emitter needs the module to register the listener with it: on iOS, the module sends no events before that.
    const events = onProgress && new NativeEventEmitter(NativeModules.BundleUpdates);
    const subscription = events?.addListener(BUNDLE_PROGRESS_EVENT, onProgress as (bytes: unknown) => void);
    try {
      await nativeModule().download?.(bundle);
    } finally {
      subscription?.remove();
    }
  },
  install: async (bundle, minimumBackgroundSeconds) => nativeModule().install?.(bundle, minimumBackgroundSeconds),
  restart: () => (nativeModule().restart ?? restartApp)(),
  notifyReady: async () => nativeModule().notifyReady?.(),
};
