import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { installedApps } from '@/device/installedApps';
import { openLink } from '@/device/links';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { LockedModal } from './LockedModal';

jest.mock('@/device/links', () => ({ openLink: jest.fn() }));
jest.mock('@/device/installedApps', () => ({
  installedApps: { isPackageInstalled: jest.fn(async () => true), openApp: jest.fn() },
}));

test.each([
  ['in the cash edition, the link opens the given address', null, 0, 1],
  ['in the free edition, the link opens the cash edition if that is installed', {}, 1, 0],
])('%s', async (_case, freeAppConfig, openedApps, openedLinks) => {
  jest.clearAllMocks();
  TorvexPlatform.initialize({ freeAppConfig: freeAppConfig as never });
  const data = { showLink: true, linkText: 'Help', link: 'https://link.test' };
  render(<LockedModal data={data} onClose={() => {}} />);
  await act(async () => {});
  fireEvent.press(screen.getByText('Help'));
  expect(installedApps.openApp).toHaveBeenCalledTimes(openedApps);
  expect(openLink).toHaveBeenCalledTimes(openedLinks);
});
