import { preferences } from '@/device/storage';
import { get } from '../http/ApiCall';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import type { ConfigRecord } from './ConfigVantor';

type Records = Record<string, ConfigRecord | undefined>;
interface Fetched {
  fetchedAt: number;
  records: Records;
}

const KEY = 'remote_config';

let defaults: Records = {};
let active: Records = {};

async function stored(): Promise<Fetched | undefined> {
  try {
    return JSON.parse((await preferences.get(KEY)) ?? 'null') ?? undefined;
  } catch {
    return undefined;
  }
}

/**
 * The second source: one file on the static host, which also says whether the configuration service is used at all.
 * What is fetched counts from the next activation on, so that no setting changes under a running match.
 */
export const RemoteConfigService = {
  async initialize(minimumFetchIntervalMs: number, builtIn: Records) {
    defaults = builtIn;
    const last = await stored();
    if (!last || Date.now() - last.fetchedAt >= minimumFetchIntervalMs) await RemoteConfigService.fetch();
    active = (await stored())?.records ?? {};
  },

  async fetch() {
    const url = `${TorvexPlatform.getUrls()?.S3_URL ?? ''}app/remoteConfig.json?ts=${Date.now()}`;
    const result = await get<Records>({ url, needCredential: false });
    if (!result.success || typeof result.body !== 'object') throw new Error('Could not initialize remote config');
    await preferences.set(KEY, JSON.stringify({ fetchedAt: Date.now(), records: result.body } satisfies Fetched));
  },

  getRemoteValue: (name: string): ConfigRecord | undefined => active[name] ?? defaults[name],
};
