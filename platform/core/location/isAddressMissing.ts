import { platformState } from '../store/platformState';
import { isPaidPlaystoreFlavour } from '../utils/editions';

/** Whether the user still has to verify an address, which only the Play Store edition requires. */
export function isAddressMissing(): boolean {
  const { address, isInstantAddressVerified } = platformState().authStore;
  return isPaidPlaystoreFlavour() && !address?.state && !isInstantAddressVerified;
}
