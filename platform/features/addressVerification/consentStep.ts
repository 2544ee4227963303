import type { PageVisit } from '@/device/WebPage.types';

type ConsentStep = 'signIn' | 'refused' | 'cancelled' | 'consented';

const SIGN_IN_ADDRESS = 'oauth_partner/register';
const SIGN_IN_TITLE = /Accounts | DigiLocker/;

/** Returns the consent step that a visited page stands for. The first match wins. */
export function consentStep({ loading, url, title }: PageVisit, isSignedIn: boolean): ConsentStep | undefined {
  if (loading) return undefined;
  if (!isSignedIn) return url.includes(SIGN_IN_ADDRESS) && SIGN_IN_TITLE.test(title) ? 'signIn' : undefined;
  if (url.includes('error=access_denied')) return 'refused';
  if (url.includes('error=user_cancelled') || url.includes('cancel_oauth_partner')) return 'cancelled';
  return url.includes('callback') ? 'consented' : undefined;
}
