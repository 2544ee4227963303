import { act, fireEvent, render, screen } from '@testing-library/react-native';
import * as clipboard from '@/device/clipboard';
import { installedApps } from '@/device/installedApps';
import { openLink } from '@/device/links';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { LockedModal } from './LockedModal';

jest.mock('@/device/links', () => ({ openLink: jest.fn(async () => true) }));
jest.mock('@/device/installedApps', () => ({
  installedApps: { isPackageInstalled: jest.fn(async () => true), openApp: jest.fn() },
}));

test.each([
  ['in the cash edition, the link opens the given address', null, true, 'mailto:help@test', 'mailto:help@test'],
  ['in the free edition, the link opens the cash edition if that is installed', {}, true, '/get-app', undefined],
  ['in the free edition, the link opens our website otherwise', {}, false, '/get-app', 'https://www.test/get-app'],
])('%s', async (_case, freeAppConfig, isInstalled, link, openedLink) => {
  jest.clearAllMocks();
  jest.mocked(installedApps.isPackageInstalled).mockResolvedValue(isInstalled);
  TorvexPlatform.initialize({ freeAppConfig, urls: { HOST_URL: 'https://www.test' } as never });
  render(<LockedModal data={{ showLink: true, linkText: 'Help', link }} onClose={() => {}} />);
  await act(async () => {});
  fireEvent.press(screen.getByText('Help'));
  expect(installedApps.openApp).toHaveBeenCalledTimes(openedLink ? 0 : 1);
  expect(jest.mocked(openLink).mock.calls).toEqual(openedLink ? [[openedLink]] : []);
});

test('without a mail app, a tap on the address of the support copies it', async () => {
  const copyText = jest.spyOn(clipboard, 'copyText').mockResolvedValue(true);
  jest.mocked(openLink).mockResolvedValueOnce(false);
  render(<LockedModal data={{ showLink: true, linkText: 'Help', link: 'mailto:help@test' }} onClose={() => {}} />);
  await act(async () => fireEvent.press(screen.getByText('Help')));
  expect(copyText).toHaveBeenCalledWith('help@test');
});
