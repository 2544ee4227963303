import { ConfigVantor } from './ConfigVantor';
import type { AppConfig, ConfigRecords } from './configRecords';
import { RemoteConfigService } from './RemoteConfigService';

/** A record from the servers may lack any field, so readers need their own defaults. */
export type Incomplete<T> = T extends readonly unknown[]
  ? T
  : T extends object
    ? { readonly [K in keyof T]?: Incomplete<T[K]> }
    : T;

export function isServiceInUse(): boolean {
  const settings: AppConfig | undefined = RemoteConfigService.getRemoteValue('app_config');
  return settings?.isConfigVantorEnabled ?? true;
}

/** Returns the current record from memory. There is no notification when it changes. */
export function getConfig<N extends keyof ConfigRecords>(name: N): Incomplete<ConfigRecords[N]> | undefined;
export function getConfig<Config extends object>(name: string): Incomplete<Config> | undefined;
export function getConfig(name: string): object | undefined {
  return isServiceInUse() ? ConfigVantor.getConfig(name) : RemoteConfigService.getRemoteValue(name);
}
