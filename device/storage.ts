import AsyncStorage from '@react-native-async-storage/async-storage';
import { inBrowser } from './system';

/** Texts by key. Each store has its own name space, so clearing one leaves the other. */
interface KeyValueStore {
  get(key: string): Promise<string | null>;
  getMany(keys: string[]): Promise<[key: string, value: string | null][]>;
  set(key: string, value: string): Promise<void>;
  setMany(pairs: [key: string, value: string][]): Promise<void>;
  remove(...keys: string[]): Promise<void>;
  keys(): Promise<string[]>;
  clear(): Promise<void>;
  /** Another window of the same browser has changed it. A phone has no other. */
  onChangeElsewhere(key: string, listener: (value: string | null) => void): void;
}

export function createStore(name: string): KeyValueStore {
  const prefix = `${name}:`;
  const full = (key: string) => prefix + key;
  const keys = async () =>
    (await AsyncStorage.getAllKeys()).filter((key) => key.startsWith(prefix)).map((key) => key.slice(prefix.length));
  return {
    get: (key) => AsyncStorage.getItem(full(key)),
    getMany: async (wanted) =>
      (await AsyncStorage.multiGet(wanted.map(full))).map(([key, value]) => [key.slice(prefix.length), value]),
    set: (key, value) => AsyncStorage.setItem(full(key), value),
    setMany: (pairs) => AsyncStorage.multiSet(pairs.map(([key, value]) => [full(key), value])),
    remove: (...removed) => AsyncStorage.multiRemove(removed.map(full)),
    keys,
    clear: async () => AsyncStorage.multiRemove((await keys()).map(full)),
    onChangeElsewhere: (key, listener) => {
      if (!inBrowser) return;
      window.addEventListener('storage', (change) => change.key === full(key) && listener(change.newValue));
    },
  };
}

/** Outlives a logout: language, counters, configuration cache. */
export const preferences = createStore('preferences');

/** The game's own choices, emptied at logout. */
export const gameStorage = createStore('game');
