import { cashProfileFetched, influencerStatusFetched, profileFetched } from './profileResults';
import { profileReducers } from './profileStore';

const known = profileReducers(
  undefined,
  cashProfileFetched({ totalBalance: 90, cashBalance: 80, withdrawBalance: 50 }),
);

test.each([
  ['told', { cshBl: 70, wBl: '40' }, { cashBalance: 70, withdrawableBalance: 40 }],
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
])('the state of an affiliate, told %s', (_case, response, influencerStatus) => {
  expect(profileReducers(known, influencerStatusFetched(response)).influencerStatus).toBe(influencerStatus);
});
