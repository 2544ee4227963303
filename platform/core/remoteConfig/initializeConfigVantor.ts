import { eventNames } from '../analytics/eventNames';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { type ConfigRecord, ConfigVantor } from './ConfigVantor';
import { isServiceInUse } from './getConfig';
import { RemoteConfigService } from './RemoteConfigService';

const RemoteConfigEvents = eventNames('analytics', { INIT_FAILURE: 'MPF_REMOTE_CONFIG_INIT_FAILURE' });

const ONE_HOUR_MS = 3_600_000;

/**
 * Starts both sources on the built-in records, then on the stored ones: `onStored` is told when these count. At last the
 * servers are asked, and the answer is that of `renewConfigVantor`.
 */
export async function initializeConfigVantor(defaults: Record<string, ConfigRecord>, onStored = () => {}) {
  await Promise.all([ConfigVantor.initialize(defaults), RemoteConfigService.initialize(defaults)]);
  onStored();
  return renewConfigVantor();
}

/**
 * Asks the servers of both sources. The second one says whether the first one counts, so it is waited for. Answers
 * whether that is all; else another call may bring more.
 */
export async function renewConfigVantor(): Promise<boolean> {
  const [isAnswered] = await Promise.all([
    ConfigVantor.fetch(),
    RemoteConfigService.renew(ONE_HOUR_MS).catch((error) =>
      trackAnalyticsEvent('CONFIG_VANTOR', RemoteConfigEvents.INIT_FAILURE, { error: String(error) }),
    ),
  ]);
  return isAnswered || !isServiceInUse();
}
