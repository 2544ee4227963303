import type { Account } from './accounts';

/** What a sign-in and a restored session tell of the user alike. */
export const userFacts = (_account: Account) => ({
  skill: 1,
  vevoSegment: 'REGULAR',
  internalUser: false,
  isInstantAddressVerified: false,
  address: { state: '', blockType: 'none', allowedFlows: [] as string[] },
});
