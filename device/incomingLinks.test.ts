import type { reloadAppAsync } from 'expo';

jest.mock('expo', () => ({ reloadAppAsync: jest.fn(async () => {}) }));
const mockKept = new Map<string, string>();
jest.mock('./storage', () => ({
  preferences: {
    get: async (key: string) => mockKept.get(key) ?? null,
    set: async (key: string, value: string) => void mockKept.set(key, value),
    remove: async (key: string) => void mockKept.delete(key),
  },
}));
jest.mock('expo-linking', () => ({ getInitialURL: async () => 'zariviruzeze://addcash' }));

/** Each start of the app loads its modules anew. */
const start = () => {
  jest.resetModules();
  return require('./incomingLinks').initialLink() as Promise<string | null>;
};

test('the link that opened the app does not open again after the app has restarted itself', async () => {
  expect(await start()).toBe('zariviruzeze://addcash');
  require('./lifecycle').restartApp();
  await new Promise(setImmediate);
  expect(jest.mocked(require('expo').reloadAppAsync as typeof reloadAppAsync)).toHaveBeenCalledTimes(1);
  expect(await start()).toBeNull();
  expect(await start()).toBe('zariviruzeze://addcash');
});
