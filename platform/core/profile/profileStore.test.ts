import { setUserData } from '../session/authActions';
import {
  cashProfileFetched,
  cashProfileIn,
  hamburgerProfileFailed,
  hamburgerProfileFetched,
  influencerStatusFetched,
  profileFetched,
} from './profileResults';
import { profileReducers } from './profileStore';

const known = profileReducers(
  undefined,
  cashProfileFetched({ totalBalance: 90, cashBalance: 80, withdrawBalance: 50 }),
);

test.each([
  ['told', { cshBl: 70, wBl: '40' }, { cashBalance: 70, withdrawableBalance: 40 }],
  ['the first left out for 0', { wBl: 40 }, { cashBalance: 0, withdrawableBalance: 40 }],
  ['not told', {}, { cashBalance: 80, withdrawableBalance: 50 }],
  ['no amounts', { cshBl: 'soon', wBl: 1 }, { cashBalance: 80, withdrawableBalance: 50 }],
])('balances that come with the profile, %s', (_case, amounts, balances) => {
  const response = { dspnm: 'Asha', ...amounts } as Parameters<typeof profileFetched>[0];
  expect(profileReducers(known, profileFetched(response))).toMatchObject({ displayName: 'Asha', ...balances });
});

test.each([
  ['in the record itself', { currentInfluencerStatus: 'ACCEPTED' }, 'ACCEPTED'],
  ['in a record inside it', { data: { currentInfluencerStatus: 'ACCEPTED' } }, 'ACCEPTED'],
  ['nowhere', {}, undefined],
  ['as null', { currentInfluencerStatus: null as never }, undefined],
])('the state of an affiliate, told %s', (_case, response, influencerStatus) => {
  const told = profileReducers(known, influencerStatusFetched(response));
  expect(told.influencerStatus).toBe(influencerStatus);
  // The menu's record may leave it out.
  expect(profileReducers(told, hamburgerProfileFetched({})).influencerStatus).toBe(influencerStatus);
});

test.each([
  ['without a 0', { kycStatus: 'VERIFY' }, true, true],
  ['without the total alone', { bonusBalance: '20' }, false, true],
  ['with a code alone', { kycStatusCode: 0 }, true, true],
  ['empty', {}, true, false],
  ['that only says why there are none', { message: 'Try later', errorCode: 7, success: false }, true, false],
  ['with a field that is empty', { kycStatus: null }, true, false],
  ['that nobody calls a good one', { kycStatus: 'VERIFY' }, false, false],
  ['with a word for an amount', { totalBalance: 'soon' }, true, false],
  ['with a list for an amount', { totalBalance: [] }, true, false],
])('a record of balances %s', (_case, reply, isAccepted, isUsable) => {
  expect(cashProfileIn(reply as object, isAccepted) !== undefined).toBe(isUsable);
});

const own = 'https://app.test/own.webp';
test.each([
  ['not told yet', [], null],
  ['left out at the sign-in', [setUserData({ userId: 1 })], null],
  ['told at the sign-in, and then not again', [setUserData({ userId: 1, img: own }), hamburgerProfileFailed()], own],
  ['not to be had', [hamburgerProfileFailed()], ''],
  ['none', [hamburgerProfileFetched({ profileImageUrl: null as never })], ''],
])('a picture that is %s', (_case, actions, profileImage) => {
  expect(actions.reduce(profileReducers, profileReducers(undefined, { type: '' })).profileImage).toBe(profileImage);
});

test('codes are numbers, whether they come as text or are left out for 0', () => {
  type Given = Record<string, never>;
  const after = (action: Parameters<typeof profileReducers>[1]) => profileReducers(undefined, action);
  const cash = { pSt: '4', kycStatusCode: '2', kycStatus: 'PENDING' } as unknown as Given;
  expect(after(cashProfileFetched(cash))).toMatchObject({ panStatus: 4, kycStatusCode: 2, kycStatus: 'PENDING' });
  expect(after(cashProfileFetched({}))).toMatchObject({ panStatus: 0, kycStatusCode: 0 });
  const menu = { emailStatus: '1', kycStatus: null } as unknown as Given;
  expect(after(hamburgerProfileFetched(menu))).toMatchObject({ emailStatus: 1, kycStatusCode: 0 });
  const profile = { addressDetails: { state: 'Goa', addressStatus: '4' }, wS: '3' } as unknown as Given;
  expect(after(profileFetched(profile))).toMatchObject({
    address: { state: 'Goa', addressStatus: 4 },
    iswithdrawAllowed: 3,
  });
  expect(after(profileFetched({ addressDetails: { addressStatus: 0 } })).address).toEqual({ addressStatus: null });
});
