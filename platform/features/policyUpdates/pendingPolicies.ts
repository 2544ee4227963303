import { acceptedBody, failureOf, isAccepted } from '@/platform/core/http/ApiCall';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { remoteConfigConstants } from '@/platform/core/remoteConfig/remoteConfigConstants';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformState } from '@/platform/core/store/platformState';
import { addUserConsent, getPolicyUpdates, type Policy } from './calls';
import { consentAccepted, consentFailed, storedConsentAccepted, storedConsentFailed } from './events';

const DEFAULT_INTERVAL_MS = 10_000;

export function getConfigData() {
  const config = getConfig(remoteConfigConstants.POLICY_UPDATES_PLATFORM_CONFIG);
  const settings = config?.[TorvexPlatform.getAppType() ?? ''] ?? config?.default;
  return {
    /** Screens on which the popup must not open. */
    RESTRICTED_ROUTES: new Set<string>(settings?.popup_restricted_routes),
    /** How often to check, in milliseconds, whether the popup can open. */
    INTERVAL_WAIT_TIME: settings?.interval_wait_time || DEFAULT_INTERVAL_MS,
    /** How often the user must try again before the popup closes although the consent could not be sent. */
    NUM_OF_RETRY: settings?.num_of_accept_retry ?? 0,
    IS_ENABLED: settings?.popup_enabled === true,
  };
}

const validPolicies = (list: unknown): Policy[] =>
  Array.isArray(list) ? list.filter((policy) => typeof policy?.policyType === 'string') : [];

/** Returns the policies that the user has to accept. Sends a stored consent first (see `sendConsent`). */
export async function findPendingPolicies(): Promise<Policy[]> {
  if (!getConfigData().IS_ENABLED) return [];
  const body = acceptedBody(await getPolicyUpdates());
  if (!body) return [];
  const pending = validPolicies(body.data?.policyDataResponse);

  const storedConsent = await AsyncStorageProvider.getPolicyUpdatesData();
  if (storedConsent?.userId !== platformState().authStore.userId) return pending;
  if (pending.length === 0) {
    await AsyncStorageProvider.setPolicyUpdatesData();
    return [];
  }
  const result = await addUserConsent(storedConsent.policies);
  const isRefused = result.success && !isAccepted(result);
  if (isAccepted(result)) storedConsentAccepted();
  else storedConsentFailed(failureOf(result), isRefused);
  // If the request itself failed, the consent stays stored for the next start.
  if (result.success) await AsyncStorageProvider.setPolicyUpdatesData();
  // If other policies are pending too, the user is asked about them at a later start.
  return isRefused ? pending : [];
}

/**
 * Sends the user's consent, and resolves with whether the popup may close. After too many failures the device stores
 * the consent instead, so that a broken server doesn't lock anyone out. `attempt` starts at 1.
 */
export async function sendConsent(policies: Policy[], attempt: number): Promise<boolean> {
  const { userId } = platformState().authStore;
  const result = await addUserConsent(policies);
  if (isAccepted(result)) {
    consentAccepted();
    return true;
  }
  consentFailed(attempt, failureOf(result));
  if (attempt <= getConfigData().NUM_OF_RETRY) return false;
  await AsyncStorageProvider.setPolicyUpdatesData({ userId, policies });
  return true;
}
