import { AppUpdateType } from './inAppUpdate.types';
import { inAppUpdate } from './inAppUpdate.web';

jest.mock('./publicWebsite', () => ({ isPublicWebsite: () => true }));
const mockRestart = jest.fn();
jest.mock('./lifecycle', () => ({ restartApp: () => mockRestart() }));

/** The browser's caches: by name, and in each the files by path. */
const stored = new Map<string, Map<string, Response>>();
const caches = {
  async open(name: string) {
    const files = stored.get(name) ?? new Map<string, Response>();
    stored.set(name, files);
    return {
      match: async (path: string) => files.get(path),
      put: async (path: string, file: Response) => files.set(path, file),
    };
  },
  keys: async () => stored.keys(),
  delete: async (name: string) => stored.delete(name),
};

test('a page on a public site updates by reloading, and leaves its over-the-air bundle for good', async () => {
  const serviceWorker = { controller: {}, getRegistrations: async () => [] };
  Object.assign(globalThis, { caches, navigator: { serviceWorker } });
  stored.set('bundles', new Map([['/bundle-state', new Response('{"good":"v2"}')]])).set('bundle v2', new Map());
  expect(await inAppUpdate.checkNeedsUpdate()).toEqual({ isImmediateUpdateAllowed: true });
  await inAppUpdate.checkUpdate(AppUpdateType.IMMEDIATE);
  expect(mockRestart).toHaveBeenCalledTimes(1);
  expect([...stored.keys()]).toEqual(['bundles']);
  // With this label, the same bundle isn't installed again.
  expect(await stored.get('bundles')?.get('/bundle-state')?.json()).toEqual({ good: 'v2' });
});
