import { checkNeedsUpdate } from '@/device/inAppUpdate';
import { openNotice } from '@/platform/core/dialogs/openNotice';
import { currentRoute } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getUpdateConfigType } from '@/platform/core/settings/appUpdateConfig';
import { setCurrentRoute } from '@/platform/core/settings/settingsActions';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { mayInterrupt } from './updateInterruptions';
import { updateSettings } from './versionChecks';

/** What the phone's store says, in the edition that comes from it. */
async function storeAnswer() {
  if (!isPaidPlaystoreFlavour()) return { isFlexibleUpdateAllowed: false };
  return checkNeedsUpdate().catch(() => ({}));
}

/** Offers an update that can wait: as a strip, or as a popup that tells what is new. */
export async function showUpdatePopUp() {
  const { showFeaturePopup, showFeatureFlexiblePopUp } = updateSettings();
  TorvexPlatform.getStoreInstance()?.dispatch(setCurrentRoute(currentRoute() ?? ''));
  if (getUpdateConfigType() === 'webSiteAppData') {
    openNotice({ type: 'WEB_SOFT_UPDATE', data: { isStrip: !showFeaturePopup } });
    return;
  }
  const data = { isStrip: true, showFeatureFlexiblePopUp, ...(await storeAnswer()) };
  // A match may have begun while the store was asked.
  if (!mayInterrupt()) return;
  openNotice({ type: 'FLEXIBLE_UPDATE', data });
}
