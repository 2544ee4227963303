import { RemoteConfigService } from './RemoteConfigService';

/** Data messages of other types are not for this module. */
export function handleSilentPush(data?: { type?: string }) {
  if (data?.type === 'remoteConfig') void RemoteConfigService.fetch().catch(() => {});
}
