import { ConfigVantor } from './ConfigVantor';
import type { AppConfig, ConfigRecords } from './configRecords';
import { RemoteConfigService } from './RemoteConfigService';

/** `T` with all fields optional: a record from the servers may lack any field, so readers need their own defaults. */
export type Incomplete<T> = T extends readonly unknown[]
  ? T
  : T extends object
    ? { readonly [K in keyof T]?: Incomplete<T[K]> }
    : T;

/** Whether records come from the configuration service (Vantor), not from the configuration file. */
export function isVantorInUse(): boolean {
  const settings: AppConfig | undefined = RemoteConfigService.getRemoteValue('app_config');
  return settings?.isConfigVantorEnabled ?? true;
}

/** Returns a record of the remote configuration. There is no notification when it changes. */
export function getConfig<N extends keyof ConfigRecords>(name: N): Incomplete<ConfigRecords[N]> | undefined;
/** For the game's own records, whose names and types the platform doesn't know. */
export function getConfig<Config extends object>(name: string): Incomplete<Config> | undefined;
export function getConfig(name: string): object | undefined {
  return isVantorInUse() ? ConfigVantor.getConfig(name) : RemoteConfigService.getRemoteValue(name);
}
