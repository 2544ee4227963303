import { askOnPhone, hasOneTapApp, ownNumber } from './browserPhone';
import type { OneTapSignIn } from './oneTapSignIn.types';

// No browser has the service. For trying it out, the page of the SMS inbox gives this one's phone a number and the app.
export const oneTapSignIn: OneTapSignIn = {
  initialize: async () => {},
  isUsable: async () => hasOneTapApp() && ownNumber() !== '',
  authenticate: async () => {
    const mobile = ownNumber();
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
