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
const start = (linkService?: object) => {
  jest.resetModules();
  require('react-native').NativeModules.LinkServiceModule = linkService;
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

test.each([
  ['is asked first', async () => 'https://www.test/login?reco=ABC12', 'https://www.test/login?reco=ABC12'],
  ['may know nothing', async () => null, 'zariviruzeze://addcash'],
  ['may fail', () => Promise.reject(new Error('offline')), 'zariviruzeze://addcash'],
])('the service of short links %s', async (_what, openingLink, link) => {
  expect(await start({ openingLink })).toBe(link);
});
