import { eventNames } from '../analytics/eventNames';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { type ConfigRecord, ConfigVantor } from './ConfigVantor';
import { RemoteConfigService } from './RemoteConfigService';

const RemoteConfigEvents = eventNames('analytics', { INIT_FAILURE: 'MPF_REMOTE_CONFIG_INIT_FAILURE' });

const ONE_HOUR_MS = 3_600_000;

/** Starts both sources on the built-in records. The second one says whether the first one counts, so it is waited for. */
export async function initializeConfigVantor(
  defaults: Record<string, ConfigRecord>,
  minimumFetchIntervalMs = ONE_HOUR_MS,
) {
  await Promise.all([
    ConfigVantor.initialize(defaults),
    RemoteConfigService.initialize(minimumFetchIntervalMs, defaults).catch((error) =>
      trackAnalyticsEvent('CONFIG_VANTOR', RemoteConfigEvents.INIT_FAILURE, { error: String(error) }),
    ),
  ]);
}
