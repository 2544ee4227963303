import { DeviceEventEmitter, NativeModules } from 'react-native';
import { OTP_EVENT, type OtpReader } from './otpReader.types';

// Without the module, users still get the code: the keyboard suggests it.
export const otpReader: OtpReader = {
  getOtp: async () => {
    await NativeModules.OtpRetrieverModule?.getOtp();
  },
  onOtpReceived: (listener) => {
    const subscription = DeviceEventEmitter.addListener(OTP_EVENT, listener);
    return () => subscription.remove();
  },
};
