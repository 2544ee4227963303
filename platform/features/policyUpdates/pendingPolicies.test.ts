/*
 * Tests how changed policies are fetched and how a consent is sent, stored and sent again, by
 * running `findPendingPolicies` and `sendConsent` against a fake server. The fake replaces the
 * HTTP adapter, so the app's own request code, reducers and storage wrapper still run. Each test
 * sets `server` and `mockSettings`, calls a function, then checks its result, the consents that
 * reached the server and what is left in storage.
 */
import { configureStore } from '@reduxjs/toolkit';
import { AxiosError, type AxiosResponse } from 'axios';
import { http } from '@/platform/core/http/http';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { startSessionSucceed } from '@/platform/core/session/authActions';
import { AsyncStorageProvider } from '@/platform/core/storage';
import { platformReducers } from '@/platform/root/platformReducers';
import { findPendingPolicies, sendConsent } from './pendingPolicies';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with `mock`. The settings are read at each `getConfig` call, so a test can simply
 * assign new ones.
 */
let mockSettings = {};
jest.mock('@/platform/core/remoteConfig/getConfig', () => ({ getConfig: () => mockSettings }));

const TERMS = { policyType: 'Terms', version: 3 };
const PRIVACY = { policyType: 'Privacy' };
const STORED_CONSENT = { userId: '7', policies: [TERMS] };

/** How the server responds to a consent. */
type Answer = 'accepts' | 'refuses' | 'times out';
const server = { pending: [] as unknown, answer: 'accepts' as Answer, sentConsents: [] as unknown[] };
// A consent is recorded before the answer is chosen, so one that times out counts as sent too. A
// refusal still has HTTP status 200 and differs only in its `success` flag, whereas a timeout
// throws and leaves no response at all. The request for the pending policies succeeds whatever
// `answer` is.
http.defaults.adapter = async (config) => {
  const isConsent = config.url?.endsWith('addUserConsent');
  if (isConsent) server.sentConsents.push(JSON.parse(config.data));
  if (isConsent && server.answer === 'times out') throw new AxiosError('Network Error', 'ERR_NETWORK', config);
  const success = !isConsent || server.answer === 'accepts';
  const data = { status: { success, errors: [] }, data: { policyDataResponse: server.pending } };
  return { status: 200, data, config, headers: {}, statusText: '' } as AxiosResponse;
};

const store = configureStore({ reducer: platformReducers });

beforeEach(async () => {
  TorvexPlatform.setStoreInstance(store);
  TorvexPlatform.initialize({ appType: 'CASUAL' });
  store.dispatch(startSessionSucceed({ data: { loggedInUserId: 7 } }));
  mockSettings = { default: { popup_enabled: true, num_of_accept_retry: 1 } };
  Object.assign(server, { pending: [TERMS, PRIVACY], answer: 'accepts', sentConsents: [] });
  // Clears the stored consent, which would otherwise carry over from the test before.
  await AsyncStorageProvider.setPolicyUpdatesData();
});

test.each<[string, object | undefined, Answer, { pending: number; sentConsents: number; isStillStored: boolean }]>([
  [
    'the user is asked if no consent is stored',
    undefined,
    'accepts',
    { pending: 2, sentConsents: 0, isStillStored: false },
  ],
  [
    'the user is not asked if the server accepts the stored consent',
    STORED_CONSENT,
    'accepts',
    { pending: 0, sentConsents: 1, isStillStored: false },
  ],
  [
    'the user is asked if the server refuses the stored consent',
    STORED_CONSENT,
    'refuses',
    { pending: 2, sentConsents: 1, isStillStored: false },
  ],
  [
    'the user is not asked if the stored consent gets no response, and it stays stored',
    STORED_CONSENT,
    'times out',
    { pending: 0, sentConsents: 1, isStillStored: true },
  ],
  [
    'the user is asked if the stored consent is that of another user',
    { ...STORED_CONSENT, userId: '8' },
    'accepts',
    { pending: 2, sentConsents: 0, isStillStored: true },
  ],
])('%s', async (_name, stored, answer, { pending, sentConsents, isStillStored }) => {
  await AsyncStorageProvider.setPolicyUpdatesData(stored as typeof STORED_CONSENT);
  server.answer = answer;
  expect(await findPendingPolicies()).toHaveLength(pending);
  // Comparing with the whole of `TERMS` also checks that `version`, which the `Policy` type
  // doesn't list, is sent back.
  expect(server.sentConsents).toEqual(Array(sentConsents).fill([TERMS]));
  expect(await AsyncStorageProvider.getPolicyUpdatesData()).toEqual(isStillStored ? stored : null);
});

test('the user is not asked if nothing is pending, if the list is invalid, or if the feature is disabled', async () => {
  await AsyncStorageProvider.setPolicyUpdatesData(STORED_CONSENT);
  // The empty list in the first round already erases the stored consent. The later rounds check
  // that malformed lists, even one with a null entry, give no policies and don't throw.
  for (const pending of [[], undefined, 'soon', [null, {}]]) {
    server.pending = pending;
    expect(await findPendingPolicies()).toEqual([]);
  }
  expect(await AsyncStorageProvider.getPolicyUpdatesData()).toBeNull();
  server.pending = [TERMS];
  // The app type's settings replace the default ones completely.
  mockSettings = { default: { popup_enabled: true }, CASUAL: {} };
  expect(await findPendingPolicies()).toEqual([]);
  expect(server.sentConsents).toEqual([]);
});

test("the device stores the user's consent once the server has failed too often", async () => {
  server.answer = 'refuses';
  // With one retry allowed, attempt 1 is within the limit (1 <= 1) and keeps the popup open.
  // Attempt 2 exceeds it, so the consent is stored and the popup may close.
  expect(await sendConsent([TERMS], 1)).toBe(false);
  expect(await AsyncStorageProvider.getPolicyUpdatesData()).toBeNull();
  expect(await sendConsent([TERMS], 2)).toBe(true);
  expect(await AsyncStorageProvider.getPolicyUpdatesData()).toEqual(STORED_CONSENT);
});
