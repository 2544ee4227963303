import { verdictOn } from '../location/verdictOn';
import type { Account } from './accounts';

/** What a sign-in and a restored session tell of the user alike. */
export function userFacts({ segment, isInternal, addressState, isInstantAddressVerified }: Account) {
  const { blockType, allowedFlows } = verdictOn(addressState);
  return {
    skill: 1,
    vevoSegment: segment,
    internalUser: isInternal,
    isInstantAddressVerified,
    address: { state: addressState, blockType, allowedFlows },
  };
}
