import { showToast } from '@/device/messages';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { loginFinished } from '@/platform/core/session/authActions';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { languagesJson } from '@/platform/i18n/languagesJson';

/**
 * From here on the user counts as signed in, and the container shows Home. Not before: who looks for a referral code in
 * another app may find this one closed, and only the login asks for a code.
 */
export function finishLogin() {
  void AsyncStorageProvider.setUserId(platformState().authStore.userId);
  void AsyncStorageProvider.setReferralCodeData({});
  TorvexPlatform.getStoreInstance()?.dispatch(loginFinished());
}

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
