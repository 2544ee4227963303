import { openURL } from 'expo-linking';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { openExternalLink } from './openExternalLink';

jest.mock('expo-linking', () => ({ openURL: jest.fn(async () => true) }));

test.each([
  ['https://example.com/a', 'https://example.com/a'],
  ['/help', 'https://www.test/help'],
  ['tg://share?text=a', 'tg://share?text=a'],
  ['fb://page/1', 'fb://page/1'],
  ['itms-apps://apps.apple.com/app/id1', 'itms-apps://apps.apple.com/app/id1'],
  // Not opened, because they are unsafe:
  ['http://example.com/', undefined],
  ['javascript:alert(1)', undefined],
  ['intent://scan/#Intent;end', undefined],
])('the link %s opens %s', async (link, opened) => {
  TorvexPlatform.initialize({ urls: { HOST_URL: 'https://www.test' } as never });
  jest.mocked(openURL).mockClear();
  expect(await openExternalLink(link)).toBe(opened !== undefined);
  expect(jest.mocked(openURL).mock.calls).toEqual(opened ? [[opened]] : []);
});
