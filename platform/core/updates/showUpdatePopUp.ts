import { updateDialogState } from '../actions/dialogActions';
import { setCurrentRoute } from '../actions/splashActions';
import { PlatformModalType } from '../dialogs/PlatformModalType';
import { currentRoute } from '../navigation';
import { TorvexPlatform } from '../registry/TorvexPlatform';
import { getUpdateConfigType } from '../store/appUpdateConfig';
import { updateSettings } from './versionChecks';

/** Offers an update that can wait: as a strip, or as a popup that tells what is new. */
export function showUpdatePopUp() {
  const store = TorvexPlatform.getStoreInstance();
  const { showFeaturePopup, showFeatureFlexiblePopUp } = updateSettings();
  store?.dispatch(setCurrentRoute(currentRoute() ?? ''));
  store?.dispatch(
    getUpdateConfigType() === 'webSiteAppData'
      ? updateDialogState({ type: PlatformModalType.WEB_SOFT_UPDATE, data: { isStrip: !showFeaturePopup } })
      : updateDialogState({
          type: PlatformModalType.FLEXIBLE_UPDATE,
          data: { isStrip: true, showFeatureFlexiblePopUp },
        }),
  );
}
