import { checkNeedsUpdate } from '@/device/inAppUpdate';
import { openNotice } from '../dialogs/openNotice';
import { currentRoute } from '../navigation';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { setCurrentRoute } from '../settings/splashActions';
import { isPaidPlaystoreFlavour } from '../utils/editions';
import { getUpdateConfigType } from './appUpdateConfig';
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
