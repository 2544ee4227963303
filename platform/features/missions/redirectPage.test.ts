import { configureStore } from '@reduxjs/toolkit';
import { influencerStatusFetched } from '@/platform/core/profile/profileResults';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformReducers } from '@/platform/root/platformReducers';
import type { Mission } from './mission';
import { redirectPage } from './redirectPage';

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

const open = (mission: Partial<Mission>) => {
  const redirect = redirectPage({ id: '1', mName: 'Play', told: {}, ...mission });
  redirect?.();
  return redirect ? opened : undefined;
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
  ['an unknown name', { redirect: 'constructor' }, undefined],
  ['an external page without a URL', { redirect: 'External' }, undefined],
])("finds the target of a mission's button: %s", (_what, mission, expected) => {
  expect(open(mission)).toEqual(expected);
});

test("an affiliate can't invite friends", () => {
  const store = TorvexPlatform.getStoreInstance();
  store?.dispatch(influencerStatusFetched({ currentInfluencerStatus: 'DISABLED' }));
  expect(open({ redirect: 'InviteFriends' })).toEqual([]);
  expect(store?.getState().dialog.type).toBe('BLOCKED_REFERRAL');
});
