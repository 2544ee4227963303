import { DeviceEventEmitter, NativeModules } from 'react-native';
import { OTP_EVENT, type OtpReader } from './otpReader.types';

/**
 * Reads the sign-in code from the SMS, with an optional native module. Without it, the phone's keyboard suggests the
 * code, or the player types it.
 */
export const otpReader: OtpReader = {
  // Only starts the module: the SMS arrives as an event.
  getOtp: async () => {
    await NativeModules.OtpRetrieverModule?.getOtp();
  },
  onOtpReceived: (listener) => {
    const subscription = DeviceEventEmitter.addListener(OTP_EVENT, listener);
    return () => subscription.remove();
  },
};
