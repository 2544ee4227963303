import { DeviceEventEmitter, NativeModules } from 'react-native';
import { OTP_EVENT, type OtpReader } from './otpReader.types';

/** Uses an optional native module. Without it, the keyboard suggests the code, or the player types it. */
export const otpReader: OtpReader = {
  getOtp: async () => {
    await NativeModules.OtpRetrieverModule?.getOtp();
  },
  onOtpReceived: (listener) => {
    const subscription = DeviceEventEmitter.addListener(OTP_EVENT, listener);
    return () => subscription.remove();
  },
};
