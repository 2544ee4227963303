import { setUserData } from '../session/authActions';
import {
  cashProfileFetched,
  currentBalanceFetched,
  hamburgerProfileFailed,
  hamburgerProfileFetched,
  influencerStatusFetched,
  parseCashProfile,
  profileFetched,
} from './profileResults';
import { profileReducers } from './profileStore';

const knownProfile = profileReducers(
  undefined,
  cashProfileFetched({ totalBalance: 90, cashBalance: 80, withdrawBalance: 50 }),
);

test.each([
  ['cash and winnings', { cshBl: 70, wBl: '40' }, { cashBalance: 70, withdrawableBalance: 40 }],
  ['no cash, which is left out because it is 0', { wBl: 40 }, { cashBalance: 0, withdrawableBalance: 40 }],
  ['no amounts at all, so the known ones stay', {}, { cashBalance: 80, withdrawableBalance: 50 }],
  [
    'text instead of an amount, so the known ones stay',
    { cshBl: 'soon', wBl: 1 },
    { cashBalance: 80, withdrawableBalance: 50 },
  ],
])('balances after a profile response with %s', (_case, amounts, balances) => {
  const response = { dspnm: 'Asha', ...amounts } as Parameters<typeof profileFetched>[0];
  expect(profileReducers(knownProfile, profileFetched(response))).toMatchObject({ displayName: 'Asha', ...balances });
});

test.each([
  ['cash profile', cashProfileFetched({ cashBalance: 80 })],
  ['current balance', currentBalanceFetched({ cshBl: 80 })],
])('balances missing from the %s response become 0, whatever they were', (_record, fetched) => {
  const balances = { totalBalance: 0, cashBalance: 80, withdrawableBalance: 0 };
  expect(profileReducers(knownProfile, fetched)).toMatchObject(balances);
});

test.each([
  ['at the top level', { currentInfluencerStatus: 'ACCEPTED' }, 'ACCEPTED'],
  ['in the data field', { data: { currentInfluencerStatus: 'ACCEPTED' } }, 'ACCEPTED'],
  ['nowhere', {}, undefined],
  ['as null', { currentInfluencerStatus: null as never }, undefined],
])('the affiliate status, found %s', (_case, response, influencerStatus) => {
  const state = profileReducers(knownProfile, influencerStatusFetched(response));
  expect(state.influencerStatus).toBe(influencerStatus);
  // The menu's record may leave the status out.
  expect(profileReducers(state, hamburgerProfileFetched({})).influencerStatus).toBe(influencerStatus);
});

test.each([
  ['all amounts left out because they are 0', { kycStatus: 'VERIFY' }, true, true],
  ['only the bonus', { bonusBalance: '20' }, false, true],
  ['only a status code', { kycStatusCode: 0 }, true, true],
  ['empty', {}, true, false],
  ['an error message in a successful envelope', { message: 'Try later', errorCode: 7, success: false }, true, false],
  ['only an empty field', { kycStatus: null }, true, false],
  ['no amounts, in an envelope without success', { kycStatus: 'VERIFY' }, false, false],
  ['text instead of an amount', { totalBalance: 'soon' }, true, false],
  ['a list instead of an amount', { totalBalance: [] }, true, false],
])('whether a balance record is usable: %s', (_case, reply, hasEnvelopeSucceeded, isUsable) => {
  expect(parseCashProfile(reply as object, hasEnvelopeSucceeded) !== undefined).toBe(isUsable);
});

const ownPicture = 'https://app.test/own.webp';
test.each([
  ['not loaded yet', [], null],
  ['missing from the sign-in', [setUserData({ userId: 1 })], null],
  [
    'known from the sign-in, although the menu then fails to load',
    [setUserData({ userId: 1, img: ownPicture }), hamburgerProfileFailed()],
    ownPicture,
  ],
  ['failed to load', [hamburgerProfileFailed()], ''],
  ['not set', [hamburgerProfileFetched({ profileImageUrl: null as never })], ''],
])('the profile picture: %s', (_case, actions, profileImage) => {
  expect(actions.reduce(profileReducers, profileReducers(undefined, { type: '' })).profileImage).toBe(profileImage);
});

test('codes become numbers, whether they arrive as text or are left out for 0', () => {
  type Untyped = Record<string, never>;
  const after = (action: Parameters<typeof profileReducers>[1]) => profileReducers(undefined, action);
  const cash = { pSt: '4', kycStatusCode: '2', kycStatus: 'PENDING' } as unknown as Untyped;
  expect(after(cashProfileFetched(cash))).toMatchObject({ panStatus: 4, kycStatusCode: 2, kycStatus: 'PENDING' });
  expect(after(cashProfileFetched({}))).toMatchObject({ panStatus: 0, kycStatusCode: 0 });
  const menu = { emailStatus: '1', kycStatus: null } as unknown as Untyped;
  expect(after(hamburgerProfileFetched(menu))).toMatchObject({ emailStatus: 1, kycStatusCode: 0 });
  const profile = { addressDetails: { state: 'Goa', addressStatus: '4' }, wS: '3' } as unknown as Untyped;
  expect(after(profileFetched(profile))).toMatchObject({
    address: { state: 'Goa', addressStatus: 4 },
    iswithdrawAllowed: 3,
  });
  // 0 means that no address has been submitted, which the app stores as null.
  expect(after(profileFetched({ addressDetails: { addressStatus: 0 } })).address).toEqual({ addressStatus: null });
});
