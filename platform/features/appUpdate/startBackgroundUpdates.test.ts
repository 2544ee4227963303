import { configureStore } from '@reduxjs/toolkit';
import { waitFor } from '@testing-library/react-native';
import { files } from '@/device/files';
import { INSTALL_STATUS } from '@/device/inAppUpdate.types';
import { closeDialog } from '@/platform/core/dialogs/dialogActions';
import { blockInterruptions } from '@/platform/core/dialogs/mayInterrupt';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { appUpdateConfigFetched } from '@/platform/core/settings/settingsResults';
import { platformReducers } from '@/platform/root/platformReducers';
import { packageState } from './packageState';
import { startBackgroundUpdates } from './startBackgroundUpdates';

let mockSetReachable: (isReachable: boolean) => void;
jest.mock('@/device/reachability', () => ({
  onReachability: (listener: typeof mockSetReachable) => {
    mockSetReachable = listener;
    listener(false);
    return () => {};
  },
}));
const mockDownload = jest.fn();
jest.mock('@/device/packages', () => ({
  packages: {
    freeMegabytes: async () => 1_000,
    processorType: async () => 'arm64-v8a',
    download: ({ url, path, signal }: { url: string; path: string; signal: AbortSignal }) =>
      url.endsWith('.apk') ? mockDownload(signal) : mockFiles.write(path, mockPublishedDigest),
    digestOf: async () => mockStoredDigest,
  },
}));
let mockIsPublicWebsite = false;
jest.mock('@/device/publicWebsite', () => ({ isPublicWebsite: () => mockIsPublicWebsite }));
const mockFiles = files;
const mockPublishedDigest = 'ab12';
let mockStoredDigest = '';

jest.mock('@/platform/core/navigation', () => ({ currentRoute: () => 'Lobby' }));
jest.mock('@/device/deviceInfo', () => ({ deviceInfo: () => ({ versionName: '1.0' }) }));
const mockStoreListeners: Record<string, (value: number) => void> = {};
jest.mock('@/device/inAppUpdate', () => ({
  inAppUpdate: {
    onStoreEvent: (event: string, listener: (value: number) => void) => {
      mockStoreListeners[event] = listener;
      return () => delete mockStoreListeners[event];
    },
  },
}));

const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;

const store = configureStore({ reducer: platformReducers });
const openDialogType = () => store.getState().dialog.type;
const pause = () => new Promise((resolve) => setTimeout(resolve, 100));
const startFreeEdition = (freeAppData: object) => {
  store.dispatch(appUpdateConfigFetched({ updateConfig: { freeAppData } }));
  return startBackgroundUpdates();
};

beforeAll(() => {
  // Having a `freeAppConfig` makes this the free edition.
  TorvexPlatform.initialize({ appType: 'CASUAL', freeAppConfig: {} as never });
  TorvexPlatform.setStoreInstance(store);
});

test('a failed background installation from the store is reported after the match', () => {
  const stop = startFreeEdition({ flexibleUpdateMinVersion: '1.1' });
  blockInterruptions('match', true);
  mockStoreListeners.installState?.(INSTALL_STATUS.FAILED);
  expect(openDialogType()).toBe('NONE');
  blockInterruptions('match', false);
  expect(store.getState().dialog).toMatchObject({ type: 'FLEXIBLE_UPDATE', data: { isInstallFailed: true } });
  store.dispatch(closeDialog());
  stop();
});

test('a mandatory update is left to its own screen, which reports failures itself', () => {
  const stop = startFreeEdition({ flexibleUpdateMinVersion: '1.1', immediateUpdateMinVersion: '1.1' });
  mockStoreListeners.installState?.(INSTALL_STATUS.FAILED);
  expect(openDialogType()).toBe('NONE');
  stop();
});

test('a new version is downloaded while online and not in a match, and is then offered', async () => {
  TorvexPlatform.initialize({ appType: 'CASUAL', urls: { PACKAGE_URL: 'https://files.test/' } as never });
  store.dispatch(appUpdateConfigFetched({ updateConfig: { webSiteAppData: { latestApkVersion: '1.1' } } }));
  // This download only ends when it is aborted.
  mockDownload.mockImplementation(
    (signal: AbortSignal) => new Promise((_end, fail) => signal.addEventListener('abort', () => fail(new Error()))),
  );
  startBackgroundUpdates();
  await pause();
  expect(mockDownload).not.toHaveBeenCalled();

  mockSetReachable(true);
  await waitFor(() => expect(mockDownload).toHaveBeenCalledTimes(1));
  // A match stops the download, and a returning connection doesn't start it again.
  blockInterruptions('match', true);
  expect(mockDownload.mock.calls[0][0].aborted).toBe(true);
  await pause();
  mockSetReachable(true);
  await pause();
  expect(mockDownload).toHaveBeenCalledTimes(1);

  // After the match, the download succeeds.
  mockDownload.mockImplementation(async () => {
    mockStoredDigest = mockPublishedDigest;
  });
  blockInterruptions('match', false);
  await waitFor(() => expect(openDialogType()).toBe('WEB_SOFT_UPDATE'));
});

test('a package with the wrong digest is downloaded at most once a day, and never on a public website', async () => {
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now');
  const countDownloadsAt = async (time: number) => {
    clock.mockReturnValue(time);
    mockDownload.mockClear();
    const stop = startBackgroundUpdates();
    await pause();
    mockSetReachable(true);
    await pause();
    stop();
    return mockDownload.mock.calls.length;
  };
  mockDownload.mockImplementation(async () => {
    mockStoredDigest = 'not the published one';
  });
  mockStoredDigest = '';
  packageState.set({ step: 'unknown' });
  store.dispatch(closeDialog());
  expect([
    await countDownloadsAt(now),
    await countDownloadsAt(now + HOUR_MS),
    await countDownloadsAt(now + DAY_MS),
  ]).toEqual([1, 0, 1]);
  // The device's clock was ahead and has been corrected.
  expect(await countDownloadsAt(now - DAY_MS)).toBe(1);
  mockIsPublicWebsite = true;
  expect(await countDownloadsAt(now + DAY_MS)).toBe(0);
  clock.mockRestore();
});
