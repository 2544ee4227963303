import { updateDialogState } from '@/platform/core/dialogs/dialogActions';
import { LOCATION_CHECK_SRC, type LocationCheckSource, rulingFor } from '@/platform/core/location/locationVerdict';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';

/** Whether the state in the user's address document forbids this flow. */
export const isAddressRestricted = (source: LocationCheckSource): boolean =>
  rulingFor(source, platformState().authStore.address)?.restricted ?? false;

/** The last step for whoever is in the right place. Answers whether the address allows it too; else it says why not. */
export function passAddressGate(source: LocationCheckSource): boolean {
  if (source === LOCATION_CHECK_SRC.START) return true;
  const { address, isInstantAddressVerified } = platformState().authStore;
  const store = TorvexPlatform.getStoreInstance();
  // Only the store's edition demands a proved address.
  if (isPaidPlaystoreFlavour() && !address?.state && !isInstantAddressVerified) {
    store?.dispatch(updateDialogState({ type: 'INSTANT_ADDRESS_VERIFICATION', data: { source } }));
    return false;
  }
  if (isAddressRestricted(source)) {
    store?.dispatch(updateDialogState({ type: 'BANNED_ADDRESS_DOCUMENT' }));
    return false;
  }
  return true;
}
