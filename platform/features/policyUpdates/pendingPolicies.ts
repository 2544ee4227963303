import { failureOf, isAccepted } from '@/platform/core/http/ApiCall';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { remoteConfigConstants } from '@/platform/core/remoteConfig/remoteConfigConstants';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { addUserConsent, getPolicyUpdates, type Policy } from './calls';
import { consentFailed, consentTaken, storedConsentFailed, storedConsentTaken } from './events';

const DEFAULT_INTERVAL_MS = 10_000;

export function getConfigData() {
  const config = getConfig(remoteConfigConstants.POLICY_UPDATES_PLATFORM_CONFIG);
  const settings = config?.[TorvexPlatform.getAppType() ?? ''] ?? config?.default;
  return {
    RESTRICTED_ROUTES: new Set<string>(settings?.popup_restricted_routes),
    INTERVAL_WAIT_TIME: settings?.interval_wait_time || DEFAULT_INTERVAL_MS,
    NUM_OF_RETRY: settings?.num_of_accept_retry ?? 0,
    IS_ENABLED: settings?.popup_enabled === true,
  };
}

const policiesIn = (list: unknown): Policy[] =>
  Array.isArray(list) ? list.filter((policy) => typeof policy?.policyType === 'string') : [];

/** Returns the policies that the user has to accept. A stored consent that the server has missed is sent first. */
export async function findPendingPolicies(): Promise<Policy[]> {
  if (!getConfigData().IS_ENABLED) return [];
  const reply = await getPolicyUpdates();
  if (!isAccepted(reply)) return [];
  const pending = policiesIn(reply.success && reply.body.data?.policyDataResponse);

  const consent = await AsyncStorageProvider.getPolicyUpdatesData();
  if (consent?.userId !== platformState().authStore.userId) return pending;
  if (pending.length === 0) {
    await AsyncStorageProvider.setPolicyUpdatesData();
    return [];
  }
  const result = await addUserConsent(consent.policies);
  if (isAccepted(result)) storedConsentTaken();
  else storedConsentFailed(failureOf(result), result.success);
  // Without a response the consent is kept for the next start. The user has already agreed, so don't ask again.
  if (result.success) await AsyncStorageProvider.setPolicyUpdatesData();
  return result.success && !isAccepted(result) ? pending : [];
}

/**
 * Resolves with whether the user may continue. After the last failed attempt the device stores the consent, so that a
 * broken server doesn't lock anyone out.
 */
export async function sendConsent(policies: Policy[], attempt: number): Promise<boolean> {
  const { userId } = platformState().authStore;
  const result = await addUserConsent(policies);
  if (isAccepted(result)) {
    consentTaken();
    return true;
  }
  consentFailed(attempt, failureOf(result));
  if (attempt <= getConfigData().NUM_OF_RETRY) return false;
  await AsyncStorageProvider.setPolicyUpdatesData({ userId, policies });
  return true;
}
