import { NativeModules } from 'react-native';

interface NeededUpdate {
  /** Whether the store lets the user go on while the update loads. */
  isFlexibleUpdateAllowed?: boolean;
}

/** Asks the phone's store. Where the host app cannot, there is no such update. */
export const checkNeedsUpdate = async (): Promise<NeededUpdate> =>
  (await NativeModules.InAppUpdate?.checkNeedsUpdate?.()) ?? { isFlexibleUpdateAllowed: false };
