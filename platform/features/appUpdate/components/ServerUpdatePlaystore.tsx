import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { INSTALL_STATUS } from '@/device/inAppUpdate.types';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { exitAlert } from '@/platform/core/utils/exitAlert';
import { CdnImages } from '@/platform/ui/CdnImages';
import { track, trackCT } from '../events';
import { INSTALL_STATES } from '../INSTALL_STATES';
import { useImmediateUpdate } from '../useImmediateUpdate';
import { FeaturePopup } from './FeaturePopup';

const TRACKED_STEPS = {
  [INSTALL_STATUS.DOWNLOADING]: 'DOWNLOADING',
  [INSTALL_STATUS.DOWNLOADED]: 'DOWNLOADED',
  [INSTALL_STATUS.CANCELED]: 'CANCELLED',
  [INSTALL_STATUS.INSTALLED]: 'INSTALLED',
} as const;

/** "MANUAL" stands for an update from the store's page. */
function trackMoment(moment: (typeof TRACKED_STEPS)[keyof typeof TRACKED_STEPS] | 'MANUAL') {
  const { userId } = platformState().authStore;
  track(`MPF_SERVER_UPDATE_PLAYSTORE_${moment}`, { userId });
  trackCT(`CT_SERVER_UPDATE_PLAYSTORE_${moment}`, { user_id: userId });
}

function trackError(errorType: string) {
  const properties = { userId: platformState().authStore.userId, errorType };
  track('MPF_SERVER_UPDATE_PLAYSTORE_FAIL', properties);
  // The engagement service has no event of its own for this dialog's failures.
  trackCT('CT_IMMEDIATE_IN_APP_UPDATE_INSTALL_FAIL', properties);
}

/** Shown when the servers reject this version of an edition from the Play Store. */
export function ServerUpdatePlaystore() {
  const settings = useSelector(({ splashStore }: PlatformState) => splashStore.appUpdateConfig);
  useEffect(() => track('MPF_HAS_SERVER_UPDATE_PLAYSTORE'), []);
  const { label, press, openStore } = useImmediateUpdate({
    firstLabel: INSTALL_STATES.UPDATE,
    onStatus: (status) => status in TRACKED_STEPS && trackMoment(TRACKED_STEPS[status as keyof typeof TRACKED_STEPS]),
    onError: trackError,
    onStorePage: () => trackMoment('MANUAL'),
  });
  return (
    <FeaturePopup
      highlights={settings.flexibleUpdateHighlights}
      imgUrl={settings.flexibleUpdatePopUpImgUrl || CdnImages.updateStore}
      buttonText={label}
      onBtnPress={press}
      onClose={exitAlert}
      onManualButtonPress={openStore}
    />
  );
}
