import { eventNames } from '../analytics/eventNames';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { type ConfigRecord, ConfigVantor } from './ConfigVantor';
import { isVantorInUse } from './getConfig';
import { RemoteConfigService } from './RemoteConfigService';

const RemoteConfigEvents = eventNames('analytics', { INIT_FAILURE: 'MPF_REMOTE_CONFIG_INIT_FAILURE' });

const ONE_HOUR_MS = 3_600_000;

/**
 * Loads the remote configuration at launch, from both sources: the configuration service and the configuration file.
 * Calls `onStored` when the records of the previous launch apply, then fetches new ones like `refreshConfigVantor`.
 */
export async function initializeConfigVantor(defaults: Record<string, ConfigRecord>, onStored = () => {}) {
  await Promise.all([ConfigVantor.initialize(defaults), RemoteConfigService.initialize(defaults)]);
  onStored();
  return refreshConfigVantor();
}

/**
 * Fetches the records of both sources. Waits for the file too, because it decides whether the service is used. Returns
 * false if the service is used but has not responded: then call this again later.
 */
export async function refreshConfigVantor(): Promise<boolean> {
  const [hasVantorResponded] = await Promise.all([
    ConfigVantor.fetch(),
    RemoteConfigService.refreshIfOld(ONE_HOUR_MS).catch((error: Error) =>
      trackAnalyticsEvent('CONFIG_VANTOR', RemoteConfigEvents.INIT_FAILURE, { error: JSON.stringify(error.message) }),
    ),
  ]);
  return hasVantorResponded || !isVantorInUse();
}
