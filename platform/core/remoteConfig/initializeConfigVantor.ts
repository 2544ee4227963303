import { eventNames } from '../analytics/eventNames';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { type ConfigRecord, ConfigVantor } from './ConfigVantor';
import { isServiceInUse } from './getConfig';
import { RemoteConfigService } from './RemoteConfigService';

const RemoteConfigEvents = eventNames('analytics', { INIT_FAILURE: 'MPF_REMOTE_CONFIG_INIT_FAILURE' });

const ONE_HOUR_MS = 3_600_000;

/**
 * Initialises both sources with the built-in records, then with the stored ones, and calls `onStored` when these apply.
 * Finally asks the servers and returns the result of `refreshConfigVantor`.
 */
export async function initializeConfigVantor(defaults: Record<string, ConfigRecord>, onStored = () => {}) {
  await Promise.all([ConfigVantor.initialize(defaults), RemoteConfigService.initialize(defaults)]);
  onStored();
  return refreshConfigVantor();
}

/**
 * Fetches the records of both sources. Waits for the second one too, because it decides whether the first one is used.
 * Returns false if a later call may bring more records.
 */
export async function refreshConfigVantor(): Promise<boolean> {
  const [isAnswered] = await Promise.all([
    ConfigVantor.fetch(),
    RemoteConfigService.renew(ONE_HOUR_MS).catch((error) =>
      trackAnalyticsEvent('CONFIG_VANTOR', RemoteConfigEvents.INIT_FAILURE, { error: String(error) }),
    ),
  ]);
  return isAnswered || !isServiceInUse();
}
