import type { PhoneNumberHint } from './phoneNumberHint.types';
import { showSystemDialog, simulatedPhoneNumber } from './simulatedPhone';

/** Simulates a phone's dialog that offers its number at sign-in. The local server's page /sms sets the number. */
export const phoneNumberHint: PhoneNumberHint = {
  getPhoneNo: async () => {
    const number = simulatedPhoneNumber();
    if (!number) throw new Error('A browser knows no phone number');
    const isPicked = await showSystemDialog({
      title: 'Choose a phone number',
      text: `+91 ${number}`,
      accept: 'Use this number',
      refuse: 'None of the above',
    });
    if (!isPicked) throw new Error('No number was picked');
    return `+91${number}`;
  },
};
