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

/** Presses the mission's button and returns what it opened. Undefined if the mission has no button. */
const pressButtonOf = (mission: Partial<Mission>) => {
  const openTarget = redirectPage({ id: '1', mName: 'Play', serverIds: {}, ...mission });
  openTarget?.();
  return openTarget ? opened : undefined;
};

test.each<[string, Partial<Mission>, string[] | undefined]>([
  [
    'a link takes precedence over a screen',
    { dl: 'addcash', redirect: 'WithdrawCash', params: { amtRequired: 50 } },
    ['https://www.test/addcash?amount=50'],
  ],
  ['a link without an amount', { dl: '/addcash', params: { amtRequired: 0 } }, ['https://www.test/addcash']],
  [
    'a link with a query, to which the amount is added',
    { dl: 'addcash?a=b', params: { amtRequired: 5 } },
    ['https://www.test/addcash?a=b&amount=5'],
  ],
  [
    'add cash with the missing amount',
    { redirect: 'AddCash', params: { amtRequired: 100 } },
    ['AddCash {"src":"WALLET_POPUP","from_screen":"Missions","amount":100}'],
  ],
  [
    'the withdrawal screen with the amount',
    { redirect: 'WithdrawCash', params: { amtRequired: 9 } },
    ['WithdrawCash {"s_p":"?amount=9"}'],
  ],
  ['the lobby', { redirect: 'Casual' }, ['https://www.test/gamelobby']],
  ['the invitation screen', { redirect: 'InviteFriends' }, ['InviteFriends {}']],
  ['a screen that does not exist', { redirect: 'AddressVerification' }, undefined],
  ['an unknown screen, named like a property of all objects', { redirect: 'constructor' }, undefined],
  ['an external page without a URL', { redirect: 'External' }, undefined],
])("a mission's button opens its target: %s", (_what, mission, expected) => {
  expect(pressButtonOf(mission)).toEqual(expected);
});

test("a mission's button doesn't let an affiliate invite friends", () => {
  const store = TorvexPlatform.getStoreInstance();
  // A disabled affiliate is still a member of the affiliate programme.
  store?.dispatch(influencerStatusFetched({ currentInfluencerStatus: 'DISABLED' }));
  expect(pressButtonOf({ redirect: 'InviteFriends' })).toEqual([]);
  expect(store?.getState().dialog.type).toBe('BLOCKED_REFERRAL');
});
