import { askOnPhone, hasOneTapApp, simulatedPhoneNumber } from './browserPhone';
import type { OneTapSignIn } from './oneTapSignIn.types';

// Browsers lack the service. For testing, the page /sms gives the simulated phone a number and the service's app.
export const oneTapSignIn: OneTapSignIn = {
  initialize: async () => {},
  isUsable: async () => hasOneTapApp() && simulatedPhoneNumber() !== '',
  authenticate: async () => {
    const mobile = simulatedPhoneNumber();
    const isAllowed = await askOnPhone({
      title: 'Sign in with one tap',
      text: `Continue to Zave Quorvane as +91 ${mobile}`,
      accept: 'Continue',
      refuse: 'Use another number',
    });
    if (!isAllowed) return { error: 'ERROR_TYPE_USER_DENIED' };
    const headers = { 'Content-Type': 'application/json' };
    const reply = await fetch('/one-tap', { method: 'POST', headers, body: JSON.stringify({ mobile }) });
    return reply.ok ? reply.json() : { error: 'ERROR_TYPE_NULL' };
  },
};
