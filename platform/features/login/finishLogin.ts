import { showToast } from '@/device/messages';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { loginFinished } from '@/platform/core/session/authActions';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { languagesJson } from '@/platform/i18n/languagesJson';

/**
 * Marks the user as signed in, so that the app opens Home. Called only after the referral code screen, if there is one:
 * a user who closes the app to look for a code then returns to the login, the only place that asks for it.
 */
export function finishLogin() {
  void AsyncStorageProvider.setUserId(platformState().authStore.userId);
  void AsyncStorageProvider.setReferralCodeData({});
  TorvexPlatform.getStoreInstance()?.dispatch(loginFinished());
}

/**
 * Continues after the server has accepted a sign-in. New users who have a referral code are first asked for it.
 * Existing users can't use one, and get a message that says so.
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
