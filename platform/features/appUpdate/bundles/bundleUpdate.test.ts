import { bundles } from '@/device/bundles';
import { bundleStatus } from '@/platform/core/settings/CodePushProvider';
import { syncBundle } from './bundleUpdate';

jest.mock('@/device/bundles', () => ({
  bundles: { notifyReady: jest.fn(), check: jest.fn(), download: jest.fn(), install: jest.fn() },
}));

const HOUR_MS = 3_600_000;

// After a crash, a bundle is retried up to three times, each time at least four hours after the last crash.
test.each([
  [1, 3, false],
  [1, 5, true],
  [3, 5, true],
  [4, 1_000, false],
])(
  'a bundle that crashed %p times, last %p hours ago, is installed again: %p',
  async (times, hours, isInstalledAgain) => {
    const failures = { times, lastAt: Date.now() - hours * HOUR_MS };
    const bundle = { label: 'v2', packageSize: 1, failedInstall: true, failures };
    jest.mocked(bundles.check).mockResolvedValue(bundle);
    jest.mocked(bundles.install).mockClear();
    await syncBundle();
    expect(jest.mocked(bundles.install).mock.calls).toHaveLength(isInstalledAgain ? 1 : 0);
    expect(bundleStatus.get()).toBe(isInstalledAgain ? 'UPDATE_INSTALLED' : 'UPDATE_IGNORED');
  },
);
