import { showToast } from '@/device/messages';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { fetchProfileField } from '@/platform/core/profile/fetchProfileField';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { languagesJson } from '@/platform/i18n/languagesJson';

/**
 * Adds the code of an invitation to the account of a signed-in player, who may have signed up before opening it. If that
 * fails, keeps the code for the next sign-up: the invitation may be meant for somebody else who uses this phone.
 */
export async function attachInvitation(referralCode: string) {
  const session = currentSession();
  const { userId } = platformState().authStore;
  const { sendReferralCode } = await import('./calls');
  const mobile = await fetchProfileField('mobileNumber');
  const attached = await sendReferralCode(mobile ?? '', userId, referralCode);
  if (!attached?.success) void AsyncStorageProvider.setReferralCodeData({ referralCode });
  if (session !== currentSession()) return;
  if (attached?.success) return showToast(languagesJson.getValue('login', 'referralApplySuccess'));
  const reason = attached ? 'cannotApplyReferral' : 'referralApplyError';
  showToast(attached?.msg || languagesJson.getValue('errorMessage', reason));
}
