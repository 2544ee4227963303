import { gameStorage } from '@/device/storage';
import { AsyncStorageProvider, atLogout } from '@/platform';

/** The game's own choices and counters, which a logout deletes. All values are strings. */
export const CACHE = {
  AUTO_ROLL: 'AUTO_ROLL',
  DONT_SHOW_HOW_TO_PLAY: 'DONT_SHOW_HOW_TO_PLAY',
  SOUND_ENABLED: 'SOUND_ENABLED',
  VIBRATE_ENABLED: 'VIBRATE_ENABLED',
  DONT_ASK_AGAIN_CONFIRMATION: 'DONT_ASK_AGAIN_CONFIRMATION',
  FREE_APP_TOURNAMENT_ADS_COUNT: 'FREE_APP_TOURNAMENT_ADS_COUNT',
  FREE_APP_ADS_LAST_DATE: 'FREE_APP_ADS_LAST_DATE',
  FREE_APP_ENDGAME_ADS_COUNT: 'FREE_APP_ENDGAME_ADS_COUNT',
  TIPS_SHOWN_COUNT: 'TIPS_SHOWN_COUNT',
  USER_PLAYED_GAME: 'USER_PLAYED_GAME',
  LOBBY_EXPERIMENT: 'LOBBY_EXPERIMENT',
  LAST_BATTLES: 'LAST_BATTLES',
  VEVO_KESTRIN_UPDATES_ENABLED: 'VEVO_KESTRIN_UPDATES_ENABLED',
  UNSENT_CONTEST_UPDATES: 'UNSENT_CONTEST_UPDATES',
  LEFT_SEARCH: 'LEFT_SEARCH',
} as const;

// A storage that fails counts as empty: no stored choice is worth a broken screen.

export const cacheGetData = (key: string): Promise<string | null> => gameStorage.get(key).catch(() => null);

/** In the order of the keys. Rejects if the storage fails, so that a counter doesn't restart at 0. */
export const cacheGetMultiData = (keys: string[]): Promise<[key: string, text: string | null][]> =>
  gameStorage.getMany(keys);

export async function cacheGetObjectData<T>(key: string): Promise<T | null> {
  try {
    return JSON.parse((await cacheGetData(key)) ?? 'null');
  } catch {
    return null;
  }
}

export const cacheStoreData = (key: string, text: string): Promise<void> => gameStorage.set(key, text).catch(() => {});

export const cacheStoreObjectData = (key: string, value: unknown): Promise<void> =>
  cacheStoreData(key, JSON.stringify(value));

export const clearAsyncStorage = (): Promise<void> => gameStorage.clear().catch(() => {});
atLogout(clearAsyncStorage);

type UserLocation = Awaited<ReturnType<typeof AsyncStorageProvider.getUserLocationDetail>>;

/** Keeps two stored values in memory, for screens that need them immediately. */
class AsyncStorageStore {
  /** Whether the player agrees to receive updates on the branded challenge contests. */
  VevoKestrinUpdatesEnabled = true;
  /** Where the player was last allowed to play. */
  UserLocation: UserLocation | null = null;

  reset() {
    this.VevoKestrinUpdatesEnabled = true;
    this.UserLocation = null;
  }

  setVevoKestrinUpdates(isEnabled: boolean): Promise<void> {
    this.VevoKestrinUpdatesEnabled = isEnabled;
    return cacheStoreData(CACHE.VEVO_KESTRIN_UPDATES_ENABLED, isEnabled ? 'TRUE' : 'FALSE');
  }
  async getVevoKestrinUpdates() {
    this.VevoKestrinUpdatesEnabled = (await cacheGetData(CACHE.VEVO_KESTRIN_UPDATES_ENABLED)) !== 'FALSE';
  }
  async getUserLocation() {
    this.UserLocation = await AsyncStorageProvider.getUserLocationDetail();
  }

  loadDataFromAsync() {
    void this.getVevoKestrinUpdates();
    void this.getUserLocation();
  }
}

export const asyncStorageStore = new AsyncStorageStore();
atLogout(() => asyncStorageStore.reset());
