import { DeviceEventEmitter, NativeModules } from 'react-native';
import { OTP_EVENT, type OtpReader } from './otpReader.types';

// A build without the module still gets the code: the keyboard offers it above its keys.
export const otpReader: OtpReader = {
  getOtp: async () => {
    await NativeModules.OtpRetrieverModule?.getOtp();
  },
  onOtpReceived: (listener) => {
    const subscription = DeviceEventEmitter.addListener(OTP_EVENT, listener);
    return () => subscription.remove();
  },
};
