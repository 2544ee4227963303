import { gameStorage } from '@/device/storage';
import { AsyncStorageProvider, atLogout } from '@/platform';

/** Keys of the player's choices and counters, which a logout deletes. The values are strings. */
export const CACHE = {
  AUTO_ROLL: 'AUTO_ROLL',
  DONT_SHOW_HOW_TO_PLAY: 'DONT_SHOW_HOW_TO_PLAY',
  SOUND_ENABLED: 'SOUND_ENABLED',
  VIBRATE_ENABLED: 'VIBRATE_ENABLED',
  /** Currently unused: whether entry fees paid with discount credits need no confirmation. */
  DONT_ASK_AGAIN_CONFIRMATION: 'DONT_ASK_AGAIN_CONFIRMATION',
  /** How many adverts the free edition may still show today, and the day on which that was last reset. */
  FREE_APP_TOURNAMENT_ADS_COUNT: 'FREE_APP_TOURNAMENT_ADS_COUNT',
  FREE_APP_ENDGAME_ADS_COUNT: 'FREE_APP_ENDGAME_ADS_COUNT',
  FREE_APP_ADS_LAST_DATE: 'FREE_APP_ADS_LAST_DATE',
  /** How many matches the player has seen. The first ones have tips for beginners. */
  TIPS_SHOWN_COUNT: 'TIPS_SHOWN_COUNT',
  USER_PLAYED_GAME: 'USER_PLAYED_GAME',
  /** The player's group in the A/B test of the lobby. */
  LOBBY_EXPERIMENT: 'LOBBY_EXPERIMENT',
  /** The lobby's battles as last received, to show at once at the next start. */
  LAST_BATTLES: 'LAST_BATTLES',
  /** Whether the player wants to be notified of contests. */
  VEVO_KESTRIN_UPDATES_ENABLED: 'VEVO_KESTRIN_UPDATES_ENABLED',
  /** The same choice, while the server has not received it yet. */
  UNSENT_CONTEST_UPDATES: 'UNSENT_CONTEST_UPDATES',
  /** The searches that the player has left, until the server has confirmed that. */
  LEFT_SEARCH: 'LEFT_SEARCH',
} as const;

// If the storage fails, most of these functions treat it as empty, so that no screen breaks over a stored choice.

export const cacheGetData = (key: string): Promise<string | null> => gameStorage.get(key).catch(() => null);

/** Unlike the others, rejects if the storage fails: otherwise, introductions already seen would count as new. */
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
atLogout(clearAsyncStorage, { alsoWhenLogoutBegins: true });

type UserLocation = Awaited<ReturnType<typeof AsyncStorageProvider.getUserLocationDetail>>;

/** Keeps two stored values in memory, for screens that cannot wait for the storage. */
class AsyncStorageStore {
  /** Whether the player wants to be notified of contests. */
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
