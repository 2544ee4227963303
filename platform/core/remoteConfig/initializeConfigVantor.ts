import { eventNames } from '../analytics/eventNames';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { type ConfigRecord, ConfigVantor } from './ConfigVantor';
import { isServiceInUse } from './getConfig';
import { RemoteConfigService } from './RemoteConfigService';

const RemoteConfigEvents = eventNames('analytics', { INIT_FAILURE: 'MPF_REMOTE_CONFIG_INIT_FAILURE' });

const ONE_HOUR_MS = 3_600_000;

/**
 * Starts both sources on the built-in records, then on the stored ones: `onStored` is told when these count. At last the
 * servers are asked. The second source says whether the first one counts, so it is waited for. Answers whether
 * that is all; else `renewConfigVantor` may bring more.
 */
export async function initializeConfigVantor(
  defaults: Record<string, ConfigRecord>,
  onStored = () => {},
  minimumFetchIntervalMs = ONE_HOUR_MS,
) {
  await Promise.all([ConfigVantor.initialize(defaults), RemoteConfigService.initialize(defaults)]);
  onStored();
  const [isAnswered] = await Promise.all([
    ConfigVantor.fetch(),
    RemoteConfigService.renew(minimumFetchIntervalMs).catch((error) =>
      trackAnalyticsEvent('CONFIG_VANTOR', RemoteConfigEvents.INIT_FAILURE, { error: String(error) }),
    ),
  ]);
  return isAnswered || !isServiceInUse();
}

/** Asks the service anew, unless it is switched off. Answers whether that is all. */
export const renewConfigVantor = async () => !isServiceInUse() || ConfigVantor.fetch();
