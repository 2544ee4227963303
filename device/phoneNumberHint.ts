import { NativeModules } from 'react-native';
import type { PhoneNumberHint } from './phoneNumberHint.types';

/** Opens the system's dialog with the phone's own numbers, so that the user needn't type one to sign in. */
export const phoneNumberHint: PhoneNumberHint = {
  getPhoneNo: async () => {
    const { PhoneNumHintModule } = NativeModules;
    if (!PhoneNumHintModule) throw new Error('This build cannot ask for the phone number');
    return PhoneNumHintModule.getPhoneNo();
  },
};
