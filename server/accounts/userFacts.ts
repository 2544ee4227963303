import { locationBlock } from '../location/locationBlock';
import type { Account } from './accounts';

/** What a sign-in and a restored session tell of the user alike. */
export function userFacts({ segment, isInternal, addressState, isInstantAddressVerified }: Account) {
  const { blockType, allowedFlows } = locationBlock(addressState);
  return {
    skill: 1,
    vevoSegment: segment,
    internalUser: isInternal,
    isInstantAddressVerified,
    address: { state: addressState, blockType, allowedFlows },
  };
}
