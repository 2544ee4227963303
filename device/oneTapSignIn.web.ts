import { type OneTapSignIn, OTHER_ERROR } from './oneTapSignIn.types';
import { hasOneTapApp, showSystemDialog, simulatedPhoneNumber } from './simulatedPhone';

/** Simulates the app that has verified the player's number. App and number are set on the local server's page /sms. */
export const oneTapSignIn: OneTapSignIn = {
  initialize: async () => {},
  isUsable: async () => hasOneTapApp() && simulatedPhoneNumber() !== '',
  authenticate: async () => {
    const mobile = simulatedPhoneNumber();
    const isAllowed = await showSystemDialog({
      title: 'Sign in with one tap',
      text: `Continue to Zave Quorvane as +91 ${mobile}`,
      accept: 'Continue',
      refuse: 'Use another number',
    });
    if (!isAllowed) return { error: 'ERROR_TYPE_USER_DENIED' };
    const headers = { 'Content-Type': 'application/json' };
    const response = await fetch('/one-tap', { method: 'POST', headers, body: JSON.stringify({ mobile }) });
    return response.ok ? response.json() : { error: OTHER_ERROR };
  },
};
