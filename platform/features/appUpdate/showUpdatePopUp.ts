import { inAppUpdate } from '@/device/inAppUpdate';
import type { NeededUpdate } from '@/device/inAppUpdate.types';
import { openNotice } from '@/platform/core/dialogs/openNotice';
import { currentRoute } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getUpdateConfigType } from '@/platform/core/settings/appUpdateConfig';
import { setCurrentRoute } from '@/platform/core/settings/settingsActions';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { updateSettings } from './versionChecks';

/** Asks the Play Store whether the player may continue during the update. In other editions, the answer is no. */
async function checkStoreUpdate() {
  if (!isPaidPlaystoreFlavour()) return { isFlexibleUpdateAllowed: false };
  const { isFlexibleUpdateAllowed } = await inAppUpdate.checkNeedsUpdate().catch((): NeededUpdate => ({}));
  return { isFlexibleUpdateAllowed };
}

/** Offers an optional update in a strip or a popup, as soon as `isAllowedScreen` returns true for the open screen. */
export async function showUpdatePopUp(isAllowedScreen?: () => boolean) {
  const { showFeaturePopup, showFeatureFlexiblePopUp } = updateSettings();
  // `useUpdateOffer` compares later screens with this one, and closes the offer where it doesn't belong.
  TorvexPlatform.getStoreInstance()?.dispatch(setCurrentRoute(currentRoute() ?? ''));
  if (getUpdateConfigType() === 'webSiteAppData') {
    openNotice({ type: 'WEB_SOFT_UPDATE', data: { isStrip: !showFeaturePopup } }, isAllowedScreen);
    return;
  }
  // Always `isStrip`, as this dialog needs no frame even if it shows a popup.
  const data = { isStrip: true, showFeatureFlexiblePopUp, ...(await checkStoreUpdate()) };
  openNotice({ type: 'FLEXIBLE_UPDATE', data }, isAllowedScreen);
}
