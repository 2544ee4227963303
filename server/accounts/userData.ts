import { locationBlock } from '../location/locationBlock';
import type { Account } from './accounts';

/** The user data that both a sign-in and a restored session return. */
export function userData({ segment, isInternal, addressState, isInstantAddressVerified }: Account) {
  const { blockType, allowedFlows } = locationBlock(addressState);
  return {
    /** A field of the platform that this game does not use. */
    skill: 1,
    vevoSegment: segment,
    internalUser: isInternal,
    isInstantAddressVerified,
    address: { state: addressState, blockType, allowedFlows },
  };
}
