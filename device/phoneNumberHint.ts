import { NativeModules } from 'react-native';
import type { PhoneNumberHint } from './phoneNumberHint.types';

export const phoneNumberHint: PhoneNumberHint = {
  getPhoneNo: async () => {
    const { PhoneNumHintModule } = NativeModules;
    if (!PhoneNumHintModule) throw new Error('This build cannot ask for the phone number');
    return PhoneNumHintModule.getPhoneNo();
  },
};
