import { NativeEventEmitter, NativeModules } from 'react-native';
import type { InAppUpdate } from './inAppUpdate.types';

/** Undefined in a build without this native module. Updates then fail, and the app offers the store page instead. */
const nativeModule = () => NativeModules.InAppUpdate;

/** Updates the app from the Play Store without leaving it. `checkUpdate` starts an update, despite its name. */
export const inAppUpdate: InAppUpdate = {
  checkNeedsUpdate: async () => (await nativeModule()?.checkNeedsUpdate()) ?? {},
  async checkUpdate(type) {
    if (!nativeModule()) throw new Error('No store updates');
    await nativeModule().checkUpdate(type);
  },
  installUpdate: async () => nativeModule()?.installUpdate(),
  async isUpdateDownloaded() {
    if (!nativeModule()) throw new Error('No store updates');
    return nativeModule().isUpdateDownloaded();
  },
  onStoreEvent(event, listener) {
    if (!nativeModule()) return () => {};
    const subscription = new NativeEventEmitter(nativeModule()).addListener(
      event,
      listener as (value: unknown) => void,
    );
    return () => subscription.remove();
  },
};
