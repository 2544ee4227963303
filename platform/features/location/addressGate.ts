import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { LOCATION_CHECK_SRC, type LocationCheckSource, rulingFor } from '@/platform/core/location/locationVerdict';
import { platformState } from '@/platform/core/store/platformState';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';

/** Whether the state in the user's address document forbids this flow. */
export const isAddressRestricted = (source: LocationCheckSource): boolean =>
  rulingFor(source, platformState().authStore.address)?.restricted ?? false;

/** The last step for whoever is in the right place. Answers whether the address allows it too; else it says why not. */
export function passAddressGate(source: LocationCheckSource): boolean {
  if (source === LOCATION_CHECK_SRC.START) return true;
  const { address, isInstantAddressVerified } = platformState().authStore;
  // Only the store's edition demands a proved address.
  if (isPaidPlaystoreFlavour() && !address?.state && !isInstantAddressVerified) {
    openPlatformDialog('INSTANT_ADDRESS_VERIFICATION', { source });
    return false;
  }
  if (isAddressRestricted(source)) {
    openPlatformDialog('BANNED_ADDRESS_DOCUMENT');
    return false;
  }
  return true;
}
