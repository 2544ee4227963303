import { consentStep } from './consentStep';

const SIGN_IN = { url: 'https://locker.test/oauth_partner/register?state=1', title: 'Accounts | DigiLocker' };
const at = (url: string) => ({ url: `https://locker.test/${url}`, title: 'DigiLocker' });

test.each([
  ['the sign-in page', SIGN_IN, false, 'signIn'],
  ['still on its way', { ...SIGN_IN, loading: true }, false, undefined],
  ['another page on the way there', { ...SIGN_IN, url: 'https://locker.test/callback' }, false, undefined],
  ['a page of the same address with an error', { ...SIGN_IN, title: 'Accounts' }, false, undefined],
  ['the sign-in page, once it is shown', SIGN_IN, true, undefined],
  ['consent', at('callback?code=7'), true, 'consented'],
  ['a refusal wins over the callback that tells it', at('callback?error=access_denied'), true, 'refused'],
  ['and so does a cancellation', at('callback?error=user_cancelled'), true, 'cancelled'],
  ['the other way to cancel', at('cancel_oauth_partner'), true, 'cancelled'],
])('%s', (_, visit, isSignedIn, step) => {
  expect(consentStep({ loading: false, ...visit }, isSignedIn)).toBe(step);
});
