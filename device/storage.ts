import AsyncStorage from '@react-native-async-storage/async-storage';
import { inBrowser } from './system';

/** Strings that are kept when the app closes. Clearing one store does not affect the others. */
interface KeyValueStore {
  get(key: string): Promise<string | null>;
  getMany(keys: string[]): Promise<[key: string, value: string | null][]>;
  set(key: string, value: string): Promise<void>;
  setMany(pairs: [key: string, value: string][]): Promise<void>;
  remove(...keys: string[]): Promise<void>;
  keys(): Promise<string[]>;
  clear(): Promise<void>;
  /** Calls the listener when another window of the same browser has changed the value. Phones have only one. */
  onChangeElsewhere(key: string, listener: (value: string | null) => void): void;
}

export function createStore(name: string): KeyValueStore {
  const prefix = `${name}:`;
  const withPrefix = (key: string) => prefix + key;
  const keys = async () =>
    (await AsyncStorage.getAllKeys()).filter((key) => key.startsWith(prefix)).map((key) => key.slice(prefix.length));
  return {
    get: (key) => AsyncStorage.getItem(withPrefix(key)),
    getMany: async (requestedKeys) =>
      (await AsyncStorage.multiGet(requestedKeys.map(withPrefix))).map(([key, value]) => [
        key.slice(prefix.length),
        value,
      ]),
    set: (key, value) => AsyncStorage.setItem(withPrefix(key), value),
    setMany: (pairs) => AsyncStorage.multiSet(pairs.map(([key, value]) => [withPrefix(key), value])),
    remove: (...removedKeys) => AsyncStorage.multiRemove(removedKeys.map(withPrefix)),
    keys,
    clear: async () => AsyncStorage.multiRemove((await keys()).map(withPrefix)),
    onChangeElsewhere: (key, listener) => {
      if (!inBrowser) return;
      window.addEventListener('storage', (change) => change.key === withPrefix(key) && listener(change.newValue));
    },
  };
}

/** Kept at logout, such as the language, except for the user's own data: `LOGOUT_KEYS` in platform/core/storage.ts. */
export const preferences = createStore('preferences');

/** The game's own data, all cleared at logout. */
export const gameStorage = createStore('game');
