import { inAppUpdate } from '@/device/inAppUpdate';
import type { NeededUpdate } from '@/device/inAppUpdate.types';
import { openNotice } from '@/platform/core/dialogs/openNotice';
import { currentRoute } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getUpdateConfigType } from '@/platform/core/settings/appUpdateConfig';
import { setCurrentRoute } from '@/platform/core/settings/settingsActions';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { updateSettings } from './versionChecks';

/** What the phone's store says, in the edition that comes from it. */
async function storeAnswer() {
  if (!isPaidPlaystoreFlavour()) return { isFlexibleUpdateAllowed: false };
  const { isFlexibleUpdateAllowed } = await inAppUpdate.checkNeedsUpdate().catch((): NeededUpdate => ({}));
  return { isFlexibleUpdateAllowed };
}

/** Offers an update that can wait: as a strip, or as a popup that tells what is new. Unasked, only in its places. */
export async function showUpdatePopUp(isPlace?: () => boolean) {
  const { showFeaturePopup, showFeatureFlexiblePopUp } = updateSettings();
  TorvexPlatform.getStoreInstance()?.dispatch(setCurrentRoute(currentRoute() ?? ''));
  if (getUpdateConfigType() === 'webSiteAppData') {
    openNotice({ type: 'WEB_SOFT_UPDATE', data: { isStrip: !showFeaturePopup } }, isPlace);
    return;
  }
  const data = { isStrip: true, showFeatureFlexiblePopUp, ...(await storeAnswer()) };
  openNotice({ type: 'FLEXIBLE_UPDATE', data }, isPlace);
}
