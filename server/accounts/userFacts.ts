import { verdictOn } from '../location/verdictOn';
import type { Account } from './accounts';

/** What a sign-in and a restored session tell of the user alike. */
export function userFacts({ isInternal, addressState, isInstantAddressVerified }: Account) {
  const { blockType, allowedFlows } = verdictOn(addressState);
  return {
    skill: 1,
    vevoSegment: 'REGULAR',
    internalUser: isInternal,
    isInstantAddressVerified,
    address: { state: addressState, blockType, allowedFlows },
  };
}
