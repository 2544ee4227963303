import { NativeEventEmitter, NativeModules } from 'react-native';
import type { InAppUpdate } from './inAppUpdate.types';

/** The host app's module; where there is none, the store updates nothing from here. */
const host = () => NativeModules.InAppUpdate;

export const inAppUpdate: InAppUpdate = {
  checkNeedsUpdate: async () => (await host()?.checkNeedsUpdate()) ?? {},
  async checkUpdate(type) {
    if (!host()) throw new Error('No store updates');
    await host().checkUpdate(type);
  },
  installUpdate: async () => host()?.installUpdate(),
  async isUpdateDownloaded() {
    if (!host()) throw new Error('No store updates');
    return host().isUpdateDownloaded();
  },
  onStoreEvent(event, hear) {
    if (!host()) return () => {};
    const subscription = new NativeEventEmitter(host()).addListener(event, hear as (value: unknown) => void);
    return () => subscription.remove();
  },
};
