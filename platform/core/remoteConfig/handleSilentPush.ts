import { RemoteConfigService } from './RemoteConfigService';

/** Handles push messages: one of them announces a new configuration file, for the next launch. */
export function handleSilentPush(data?: { type?: string }) {
  if (data?.type === 'remoteConfig') void RemoteConfigService.fetch().catch(() => {});
}
