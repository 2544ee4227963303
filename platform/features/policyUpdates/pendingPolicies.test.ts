import { configureStore } from '@reduxjs/toolkit';
import { AxiosError, type AxiosResponse } from 'axios';
import { http } from '@/platform/core/http/http';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { startSessionSucceed } from '@/platform/core/session/authActions';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformReducers } from '@/platform/root/platformReducers';
import { findPendingPolicies, sendConsent } from './pendingPolicies';

let mockSettings = {};
jest.mock('@/platform/core/remoteConfig/getConfig', () => ({ getConfig: () => mockSettings }));

const TERMS = { policyType: 'Terms', version: 3 };
const PRIVACY = { policyType: 'Privacy' };
const STORED = { userId: '7', policies: [TERMS] };

type Answer = 'takes' | 'refuses' | 'is silent';
const server = { pending: [] as unknown, answer: 'takes' as Answer, sent: [] as unknown[] };
http.defaults.adapter = async (config) => {
  const isConsent = config.url?.endsWith('addUserConsent');
  if (isConsent) server.sent.push(JSON.parse(config.data));
  if (isConsent && server.answer === 'is silent') throw new AxiosError('Network Error', 'ERR_NETWORK', config);
  const success = !isConsent || server.answer === 'takes';
  const data = { status: { success, errors: [] }, data: { policyDataResponse: server.pending } };
  return { status: 200, data, config, headers: {}, statusText: '' } as AxiosResponse;
};

const store = configureStore({ reducer: platformReducers });

beforeEach(async () => {
  TorvexPlatform.setStoreInstance(store);
  TorvexPlatform.initialize({ appType: 'CASUAL' });
  store.dispatch(startSessionSucceed({ data: { loggedInUserId: 7 } }));
  mockSettings = { default: { popup_enabled: true, num_of_accept_retry: 1 } };
  Object.assign(server, { pending: [TERMS, PRIVACY], answer: 'takes', sent: [] });
  await AsyncStorageProvider.setPolicyUpdatesData();
});

test.each<[string, object | undefined, Answer, { asks: number; sends: number; keeps: boolean }]>([
  ['without a stored consent', undefined, 'takes', { asks: 2, sends: 0, keeps: false }],
  ['with a stored consent that the server accepts', STORED, 'takes', { asks: 0, sends: 1, keeps: false }],
  ['with a stored consent that the server refuses', STORED, 'refuses', { asks: 2, sends: 1, keeps: false }],
  ['with a stored consent that gets no response', STORED, 'is silent', { asks: 0, sends: 1, keeps: true }],
  ['with the stored consent of another user', { ...STORED, userId: '8' }, 'takes', { asks: 2, sends: 0, keeps: true }],
])('finds the pending policies: %s', async (_name, stored, answer, { asks, sends, keeps }) => {
  await AsyncStorageProvider.setPolicyUpdatesData(stored as typeof STORED);
  server.answer = answer;
  expect(await findPendingPolicies()).toHaveLength(asks);
  expect(server.sent).toEqual(Array(sends).fill([TERMS]));
  expect(await AsyncStorageProvider.getPolicyUpdatesData()).toEqual(keeps ? stored : null);
});

test('the user is not asked if nothing is pending, if the list is invalid, or if the feature is disabled', async () => {
  await AsyncStorageProvider.setPolicyUpdatesData(STORED);
  for (const pending of [[], undefined, 'soon', [null, {}]]) {
    server.pending = pending;
    expect(await findPendingPolicies()).toEqual([]);
  }
  expect(await AsyncStorageProvider.getPolicyUpdatesData()).toBeNull();
  server.pending = [TERMS];
  // The app type's settings replace the default ones completely.
  mockSettings = { default: { popup_enabled: true }, CASUAL: {} };
  expect(await findPendingPolicies()).toEqual([]);
  expect(server.sent).toEqual([]);
});

test("the device stores the user's consent once the server has failed too often", async () => {
  server.answer = 'refuses';
  expect(await sendConsent([TERMS], 1)).toBe(false);
  expect(await AsyncStorageProvider.getPolicyUpdatesData()).toBeNull();
  expect(await sendConsent([TERMS], 2)).toBe(true);
  expect(await AsyncStorageProvider.getPolicyUpdatesData()).toEqual(STORED);
});
