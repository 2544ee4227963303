import { configureStore } from '@reduxjs/toolkit';
import { openURL } from 'expo-linking';
import { influencerStatusFetched } from '@/platform/core/profile/profileResults';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import { linkPathOf, navigateFromPromoList } from './navigateFromPromoList';

jest.mock('expo-linking', () => ({ openURL: jest.fn(async () => true) }));

const opened: string[] = [];
const INFO_PAGE = {
  browserUrl: 'https://www.test/offer',
  buttonText: 'Go',
  buttonDeeplink: 'https://www.test/missions',
};

beforeEach(() => {
  opened.length = 0;
  jest.mocked(openURL).mockImplementation(async (url) => {
    opened.push(`outside ${url}`);
    return true;
  });
  TorvexPlatform.initialize({
    urls: { HOST_URL: 'https://www.test' } as never,
    openAppLink: (url) => opened.push(`link ${url}`),
  });
  TorvexPlatform.setNavigationRef({
    current: {
      isReady: () => true,
      getCurrentRoute: () => ({ name: 'Lobby' }),
      dispatch: ({ payload }: { payload: { name: string } }) => opened.push(`screen ${payload.name}`),
    } as never,
  });
  TorvexPlatform.setStoreInstance(configureStore({ reducer: platformReducers }));
});

// "app" may be written in capitals, the other values of `openUrlIn` may not.
test.each([
  [
    'everything that the info page needs',
    { ...INFO_PAGE, openUrlIn: 'APP', screenName: 'AddCash' },
    ['screen InAppInfoScreen'],
  ],
  [
    'an info page without a button',
    { ...INFO_PAGE, openUrlIn: 'app', buttonText: '', screenName: 'AddCash' },
    ['screen AddCash'],
  ],
  ['neither a button nor a screen', { ...INFO_PAGE, openUrlIn: 'app', buttonText: '' }, []],
  [
    'the referral screen, which only a link opens',
    { screenName: 'InviteFriends', openUrlIn: 'deepLink', browserUrl: 'https://www.test/invitation' },
    ['link https://www.test/invitation'],
  ],
  [
    'an external page',
    { openUrlIn: 'browser', browserUrl: 'https://example.com/a' },
    ['outside https://example.com/a'],
  ],
  ['a script as its URL', { openUrlIn: 'browser', browserUrl: 'javascript:alert(1)' }, []],
  ['"Browser" instead of "browser"', { openUrlIn: 'Browser', browserUrl: 'https://example.com/a' }, []],
  ['no target', {}, []],
])('pressing a banner with %s', (_what, banner, expected) => {
  navigateFromPromoList(banner, 0);
  expect(opened).toEqual(expected);
});

test('an affiliate is not sent to a page about invitations', () => {
  const store = TorvexPlatform.getStoreInstance();
  // A disabled affiliate still counts as one.
  store?.dispatch(influencerStatusFetched({ currentInfluencerStatus: 'DISABLED' }));
  const banner = { ...INFO_PAGE, openUrlIn: 'app', buttonDeeplink: 'https://www.test/app/invitation' };
  navigateFromPromoList(banner, 0);
  expect(opened).toEqual([]);
  expect(store?.getState().dialog.type).toBe('BLOCKED_REFERRAL');
});

test.each([
  ['https://elsewhere.test/missions?tab=1', '/missions?tab=1'],
  ['zariviruzeze://app/missions', '/missions'],
  ['www.test/missions', '/missions'],
  ['https://www.test/', ''],
  ['mailto:help@mail.test', ''],
  ['javascript:alert(1)', ''],
  ['missions', ''],
])('the path of the link %s is "%s"', (link, path) => {
  expect(linkPathOf(link)).toBe(path);
});
