/*
 * Checks as a table how visited pages are classified, both before and after the sign-in page was
 * seen.
 */
import { consentStep } from './consentStep';

const SIGN_IN = { url: 'https://locker.test/oauth_partner/register?state=1', title: 'Accounts | DigiLocker' };
const pageAt = (url: string) => ({ url: `https://locker.test/${url}`, title: 'DigiLocker' });

// The columns are name, page, whether the sign-in was reached, and expected step. The addresses
// with an `error` contain "callback" too, so those rows fail if consent is tested before the
// errors.
test.each([
  ['recognises the sign-in page', SIGN_IN, false, 'signIn'],
  ['ignores a page that is still loading', { ...SIGN_IN, loading: true }, false, undefined],
  ['ignores other pages before the sign-in', { ...SIGN_IN, url: 'https://locker.test/callback' }, false, undefined],
  ['ignores a page with another title at the same address', { ...SIGN_IN, title: 'Accounts' }, false, undefined],
  ['reports the sign-in page only once', SIGN_IN, true, undefined],
  ['recognises consent', pageAt('callback?code=7'), true, 'consented'],
  ['a callback with access_denied is a refusal, not consent', pageAt('callback?error=access_denied'), true, 'refused'],
  ['a callback with user_cancelled is a cancellation', pageAt('callback?error=user_cancelled'), true, 'cancelled'],
  ['recognises the other cancellation page', pageAt('cancel_oauth_partner'), true, 'cancelled'],
])('%s', (_, page, hasReachedSignIn, step) => {
  // The default comes before the spread, so that a row's own `loading: true` replaces it.
  expect(consentStep({ loading: false, ...page }, hasReachedSignIn)).toBe(step);
});
