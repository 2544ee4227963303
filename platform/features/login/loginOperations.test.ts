import { configureStore } from '@reduxjs/toolkit';
import { http } from '@/platform/core/http/http';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { setAppsFlyerData } from '@/platform/core/session/authActions';
import { platformReducers } from '@/platform/root/platformReducers';
import { LoginIdentifiers } from './LoginIdentifiers';
import { loginOperations } from './loginOperations';

jest.mock('@/device/attribution', () => ({ attribution: { installationId: async () => 'installation-7' } }));

test('a campaign that becomes known while the user is typing is sent with the sign-in', async () => {
  const store = configureStore({ reducer: platformReducers });
  TorvexPlatform.setStoreInstance(store as never);
  const requests: string[] = [];
  http.defaults.adapter = async ({ data }) => {
    requests.push(data);
    throw new Error('offline');
  };
  const identifiers = new LoginIdentifiers();
  await identifiers.gatherAttribution();
  store.dispatch(setAppsFlyerData({ campaign: 'diwali' }));
  const referralChoice = { haveReferral: false, referralAutoApplied: false };
  await loginOperations(identifiers).onValidateTruecallerData({ phoneNumber: '+919876543210' }, referralChoice);
  expect(JSON.parse(requests[0] ?? '')).toMatchObject({ appsFlyer: { uid: 'installation-7', campaign: 'diwali' } });
});
