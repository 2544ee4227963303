import { configureStore } from '@reduxjs/toolkit';
import { http } from '@/platform/core/http/http';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { clearDevice } from '@/platform/core/session/atLogout';
import { setAppsFlyerData } from '@/platform/core/session/authActions';
import { platformReducers } from '@/platform/root/platformReducers';
import { LoginIdentifiers } from './LoginIdentifiers';
import { loginOperations } from './loginOperations';
// Replaces the push token at each logout.
import '@/platform/core/deviceUtils/NotifService';

jest.mock('@/device/attribution', () => ({ attribution: { installationId: async () => 'installation-7' } }));
let mockToken = 'old token';
jest.mock('@/device/pushMessages', () => ({
  pushMessages: {
    getToken: async () => mockToken,
    forgetUser: async () => {
      mockToken = 'new token';
    },
  },
}));

test.each<[what: string, change: () => unknown, sent: object]>([
  [
    'a campaign that becomes known',
    () => TorvexPlatform.getStoreInstance()?.dispatch(setAppsFlyerData({ campaign: 'diwali' })),
    { appsFlyer: { uid: 'installation-7', campaign: 'diwali' } },
  ],
  ['a push token that a repeated logout replaces', () => clearDevice(() => {}), { device_id: 'new token' }],
])('%s while the user is typing is sent with the sign-in', async (_what, change, sent) => {
  TorvexPlatform.setStoreInstance(configureStore({ reducer: platformReducers }) as never);
  const requests: string[] = [];
  http.defaults.adapter = async ({ data }) => {
    requests.push(data);
    throw new Error('offline');
  };
  const identifiers = new LoginIdentifiers();
  identifiers.gather();
  await new Promise(process.nextTick);
  await change();
  await new Promise(process.nextTick);
  const referralChoice = { haveReferral: false, referralAutoApplied: false };
  await loginOperations(identifiers).onValidateTruecallerData({ phoneNumber: '+919876543210' }, referralChoice);
  expect(JSON.parse(requests.at(-1) ?? '')).toMatchObject(sent);
});
