import { configureStore } from '@reduxjs/toolkit';
import { influencerStatusFetched } from '@/platform/core/profile/profileResults';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import type { Mission } from './mission';
import { redirectPage } from './redirectPage';

/** The links and screens that were opened. */
const opened: string[] = [];

beforeEach(() => {
  opened.length = 0;
  TorvexPlatform.initialize({
    urls: { HOST_URL: 'https://www.test', BASE_URL: 'https://www.test/' } as never,
    openAppLink: (url) => opened.push(url),
  });
  TorvexPlatform.setNavigationRef({
    current: {
      isReady: () => true,
      getCurrentRoute: () => undefined,
      getRootState: () => ({ routeNames: ['AddCash', 'InviteFriends', 'WithdrawCash'], routes: [] }),
      dispatch: ({ payload: { name, params } }: { payload: { name: string; params?: object } }) =>
        opened.push(`${name} ${JSON.stringify(params ?? {})}`),
    } as never,
  });
  TorvexPlatform.setStoreInstance(configureStore({ reducer: platformReducers }));
});

const targetOf = (mission: Partial<Mission>) => redirectPage({ id: '1', mName: 'Play', serverIds: {}, ...mission });

test.each<[string, Partial<Mission>, string]>([
  [
    'its link, which takes precedence over a screen',
    { dl: 'addcash', redirect: 'WithdrawCash', params: { amtRequired: 50 } },
    'https://www.test/addcash?amount=50',
  ],
  ['a link without an amount', { dl: '/addcash', params: { amtRequired: 0 } }, 'https://www.test/addcash'],
  [
    'a link with a query, to which the amount is added',
    { dl: 'addcash?a=b', params: { amtRequired: 5 } },
    'https://www.test/addcash?a=b&amount=5',
  ],
  [
    'the deposit screen with the amount',
    { redirect: 'AddCash', params: { amtRequired: 100 } },
    'AddCash {"src":"WALLET_POPUP","from_screen":"Missions","amount":100}',
  ],
  [
    'the withdrawal screen with the amount',
    { redirect: 'WithdrawCash', params: { amtRequired: 9 } },
    'WithdrawCash {"s_p":"?amount=9"}',
  ],
  ["the lobby's battles", { redirect: 'Casual' }, 'https://www.test/gamelobby?tab=ONE'],
  ['the invitation screen', { redirect: 'InviteFriends' }, 'InviteFriends {}'],
])("a mission's button opens %s", (_what, mission, expected) => {
  targetOf(mission)?.();
  expect(opened).toEqual([expected]);
});

test.each([
  ['a screen that this edition lacks', 'AddressVerification'],
  ['an unknown screen, named like a property of all objects', 'constructor'],
  ['an external page without a URL', 'External'],
])('a mission has no button if its target is %s', (_what, redirect) => {
  expect(targetOf({ redirect })).toBeUndefined();
});

test("a mission's button doesn't let an affiliate invite friends", () => {
  const store = TorvexPlatform.getStoreInstance();
  // A disabled affiliate is still a member of the affiliate programme.
  store?.dispatch(influencerStatusFetched({ currentInfluencerStatus: 'DISABLED' }));
  targetOf({ redirect: 'InviteFriends' })?.();
  expect(opened).toEqual([]);
  expect(store?.getState().dialog.type).toBe('BLOCKED_REFERRAL');
});
