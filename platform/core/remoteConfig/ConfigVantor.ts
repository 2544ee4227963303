import { preferences } from '@/device/storage';
import { eventNames } from '../analytics/eventNames';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { get, getAppTypeInfo } from '../http/ApiCall';
import type { ServerEnvelope } from '../http/ApiResult';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { isRecord } from '../utils/isRecord';
import { baseUrl } from '../utils/urls';
import { checkedRecord } from './checkedRecord';

/** The client of the remote configuration service. Each record has the settings of one subject, such as payments. */

export type ConfigRecord = object;

type Reply = ServerEnvelope<{ data?: Record<string, { fetched?: boolean; configData?: ConfigRecord } | undefined> }>;

const CACHE_PREFIX = 'config_vantor_';

const ConfigVantorEvents = eventNames('analytics', {
  API_FAILURE: 'MPF_CONFIG_VANTOR_API_FAILURE',
  // The next two are about the records stored on the device.
  ASYNC_FETCH_FAILURE: 'MPF_CONFIG_VANTOR_ASYNC_FETCH_FAILURE',
  ASYNC_WRITE_FAILURE: 'MPF_CONFIG_VANTOR_ASYNC_WRITE_FAILURE',
});

const report = (event: keyof typeof ConfigVantorEvents, errorMsg: string, configNames: string[]) =>
  trackAnalyticsEvent('CONFIG_VANTOR', ConfigVantorEvents[event], { errorMsg, configNames });

let builtIn: Record<string, ConfigRecord> = {};
let records = new Map<string, ConfigRecord>();

/** Replaces the record completely. Fields of the wrong type are left out. */
const applyRecord = (name: string, record: ConfigRecord) => records.set(name, checkedRecord(builtIn[name], record));

const gameName = () => {
  const appType = TorvexPlatform.getAppType();
  return (appType === 'CASUAL' ? 'VEVO' : (appType ?? '')).toLowerCase();
};

/** Loads the records of the previous launch, so that they apply before the network responds. */
async function loadCache() {
  const names = [...records.keys()];
  try {
    const cached = await preferences.getMany(names.map((name) => CACHE_PREFIX + name));
    for (const [key, text] of cached) applyCached(key, text);
  } catch (error) {
    report('ASYNC_FETCH_FAILURE', String(error), names);
  }
}

function applyCached(key: string, text: string | null) {
  if (!text) return;
  const name = key.slice(CACHE_PREFIX.length);
  try {
    const record = JSON.parse(text);
    if (isRecord(record)) applyRecord(name, record);
  } catch (error) {
    // Remove a damaged entry, or it would fail again at every launch.
    report('ASYNC_FETCH_FAILURE', String(error), [name]);
    void preferences.remove(key).catch(() => {});
  }
}

/** Fetches, applies and stores all records. Returns whether the service has responded with records. */
async function fetchRecords(): Promise<boolean> {
  const names = [...records.keys()];
  // `appType` is the servers' name for this edition of the app, and `gameName` that for the game.
  const url = `${baseUrl()}api/config-vantor/v1/${gameName()}/${getAppTypeInfo().appType}/${names.join(',')}`;
  const result = await get<Reply>({ url, needCredential: false });
  const responses = result.success ? result.body?.data?.data : undefined;
  if (!responses) {
    const refusal = result.success ? result.body?.status?.errors?.[0]?.message : undefined;
    report('API_FAILURE', refusal ?? (result.success ? 'No records in the reply' : result.errorMessage), names);
    return false;
  }
  const fetched: [name: string, record: ConfigRecord][] = [];
  for (const name of names) {
    const response = responses[name];
    if (response?.fetched && isRecord(response.configData)) fetched.push([name, response.configData]);
  }
  for (const [name, record] of fetched) applyRecord(name, record);
  if (fetched.length > 0) void writeCache(fetched);
  return true;
}

async function writeCache(fetched: [name: string, record: ConfigRecord][]) {
  try {
    await preferences.setMany(fetched.map(([name, record]) => [CACHE_PREFIX + name, JSON.stringify(record)]));
  } catch (error) {
    const names = fetched.map(([name]) => name);
    report('ASYNC_WRITE_FAILURE', String(error), names);
  }
}

export const ConfigVantor = {
  getConfigNames: () => [...records.keys()],
  getConfig: (name: string) => records.get(name),
  getBuiltIn: (name: string) => builtIn[name],

  /** Applies the built-in records, then the stored ones. Call `fetch` for newer ones. */
  async initialize(defaults: Record<string, ConfigRecord>) {
    builtIn = defaults;
    records = new Map(Object.entries(defaults));
    await loadCache();
  },
  fetch: fetchRecords,
};
