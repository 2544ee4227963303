import { askOnPhone, simulatedPhoneNumber } from './browserPhone';
import type { PhoneNumberHint } from './phoneNumberHint.types';

/** Simulates the dialog in which a phone offers its own number at sign-in. The number is set on the local server's /sms. */
export const phoneNumberHint: PhoneNumberHint = {
  getPhoneNo: async () => {
    const number = simulatedPhoneNumber();
    if (!number) throw new Error('A browser knows no phone number');
    const isPicked = await askOnPhone({
      title: 'Choose a phone number',
      text: `+91 ${number}`,
      accept: 'Use this number',
      refuse: 'None of the above',
    });
    if (!isPicked) throw new Error('No number was picked');
    return `+91${number}`;
  },
};
