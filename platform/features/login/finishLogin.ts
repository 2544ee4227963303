import { showToast } from '@/device/messages';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { loginFinished } from '@/platform/core/session/authActions';
import { languagesJson } from '@/platform/i18n/languagesJson';

/** From here on the user counts as signed in, and the container shows Home. */
export const finishLogin = () => void TorvexPlatform.getStoreInstance()?.dispatch(loginFinished());

/**
 * Leads on after a sign-in. Only new users may use a referral code: they are asked for it first, the others are told
 * that it does not count.
 */
export function leadOn(isNewUser: boolean | undefined, wantsReferral: boolean, openReferralCode: () => void) {
  if (wantsReferral && isNewUser) {
    openReferralCode();
    return;
  }
  if (wantsReferral) showToast(languagesJson.getValue('errorMessage', 'cannotApplyReferral'));
  finishLogin();
}
