import { showToast } from '@/device/messages';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { loginFinished } from '@/platform/core/session/authActions';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { languagesJson } from '@/platform/i18n/languagesJson';

/**
 * Marks the user as signed in, so that the app opens Home. New users with a referral code get there only after entering
 * or skipping it: if they close the app to look for the code, they must sign in again, and are asked for it again.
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
  hasReferralCode: boolean,
  openReferralCode: () => void,
) {
  if (hasReferralCode && isNewUser) {
    openReferralCode();
    return;
  }
  if (hasReferralCode) showToast(languagesJson.getValue('errorMessage', 'cannotApplyReferral'));
  finishLogin();
}
