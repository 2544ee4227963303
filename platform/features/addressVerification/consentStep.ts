import type { PageVisit } from '@/device/WebPage.types';

type ConsentStep = 'signIn' | 'refused' | 'cancelled' | 'consented';

const SIGN_IN_ADDRESS = 'oauth_partner/register';
/** Two alternatives, so the spaces matter: "Accounts | DigiLocker" matches, but "Accounts" doesn't. */
const SIGN_IN_TITLE = /Accounts | DigiLocker/;

/**
 * Players agree to share their Aadhaar card on the pages of DigiLocker. Returns which step of that a visited page is,
 * if any: first the sign-in page, then one of the three outcomes.
 */
export function consentStep({ loading, url, title }: PageVisit, hasReachedSignIn: boolean): ConsentStep | undefined {
  if (loading) return undefined;
  if (!hasReachedSignIn) return url.includes(SIGN_IN_ADDRESS) && SIGN_IN_TITLE.test(title) ? 'signIn' : undefined;
  if (url.includes('error=access_denied')) return 'refused';
  if (url.includes('error=user_cancelled') || url.includes('cancel_oauth_partner')) return 'cancelled';
  return url.includes('callback') ? 'consented' : undefined;
}
