import { showToast } from '@/device/messages';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { loginFinished } from '@/platform/core/session/authActions';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { languagesJson } from '@/platform/i18n/languagesJson';

/**
 * Marks the user as signed in, so that the container shows Home. Not called before the referral code screen is done:
 * the app may be closed while the user looks for a code elsewhere, and only the login asks for one.
 */
export function finishLogin() {
  void AsyncStorageProvider.setUserId(platformState().authStore.userId);
  void AsyncStorageProvider.setReferralCodeData({});
  TorvexPlatform.getStoreInstance()?.dispatch(loginFinished());
}

/**
 * Continues after a sign-in. Only new users can use a referral code, so they are asked for it first. Others are told
 * that it doesn't count.
 */
export function continueAfterSignIn(
  isNewUser: boolean | undefined,
  wantsReferral: boolean,
  openReferralCode: () => void,
) {
  if (wantsReferral && isNewUser) {
    openReferralCode();
    return;
  }
  if (wantsReferral) showToast(languagesJson.getValue('errorMessage', 'cannotApplyReferral'));
  finishLogin();
}
