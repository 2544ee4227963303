import { verdictOn } from '../location/verdictOn';
import type { Account } from './accounts';

/** What a sign-in and a restored session tell of the user alike. */
export function userFacts({ isInternal, addressState }: Account) {
  const { blockType, allowedFlows } = verdictOn(addressState);
  return {
    skill: 1,
    vevoSegment: 'REGULAR',
    internalUser: isInternal,
    isInstantAddressVerified: false,
    address: { state: addressState, blockType, allowedFlows },
  };
}
