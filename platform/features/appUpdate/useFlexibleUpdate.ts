import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { inAppUpdate } from '@/device/inAppUpdate';
import { AppUpdateType, INSTALL_STATUS, RESULT_CODE } from '@/device/inAppUpdate.types';
import { currentRoute } from '@/platform/core/navigation';
import { platformState } from '@/platform/core/store/platformState';
import { isIos, isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import type { FlexibleUpdateData } from './dialogData';
import { track, trackCT } from './events';
import { INSTALL_STATES, type InstallLabel } from './INSTALL_STATES';
import { openAppStore, openStorePage } from './openOutside';
import { updateSettings } from './versionChecks';

type Moment = 'UPDATE' | 'UPDATING' | 'INSTALL' | 'CANCELLED' | 'VISIBLE' | 'REDIRECT_TO_PLAYSTORE' | 'IOS';

function trackMoment(moment: Moment, showFeatureFlexiblePopUp?: boolean) {
  const { installedApkVersion, playStoreLatestAppVersion, currentVersion } = updateSettings();
  const { userId } = platformState().authStore;
  const properties = {
    installed_apk_version: installedApkVersion,
    latest_apk_version: playStoreLatestAppVersion ?? currentVersion,
    is_play_store_paid: isPaidPlaystoreFlavour(),
    showFeatureFlexiblePopUp,
  };
  track(`MPF_FLEXIBLE_IN_APP_UPDATE_${moment}`, { userId, ...properties }, 'FLEXIBLE_UPDATE');
  trackCT(`CT_FLEXIBLE_IN_APP_UPDATE_${moment}`, { user_id: userId, current_route: currentRoute(), ...properties });
}

const LABELS: Record<number, InstallLabel> = {
  [INSTALL_STATUS.DOWNLOADED]: INSTALL_STATES.INSTALL,
  [INSTALL_STATUS.DOWNLOADING]: INSTALL_STATES.UPDATING,
  [INSTALL_STATUS.PENDING]: INSTALL_STATES.PENDING,
  [INSTALL_STATUS.FAILED]: INSTALL_STATES.GO_TO_PLAYSTORE,
};

/** The button for an update that the Play Store downloads in the background. Its label decides what a tap does. */
export function useFlexibleUpdate(
  { isFlexibleUpdateAllowed, isInstallFailed, showFeatureFlexiblePopUp }: FlexibleUpdateData,
  onClose: () => void,
) {
  const [label, setLabel] = useState<InstallLabel>(
    isInstallFailed ? INSTALL_STATES.GO_TO_PLAYSTORE : INSTALL_STATES.UPDATE,
  );
  // A ref, because the store may repeat an event before the component has rendered again.
  const lastLabel = useRef(label);
  // After a failure, a tap opens the store's page, even if the label is still "Update".
  const hasFailed = useRef(isInstallFailed === true);
  const report = (moment: Moment) => trackMoment(moment, showFeatureFlexiblePopUp);
  const close = () => {
    report('CANCELLED');
    onClose();
  };

  const showLabel = useEffectEvent((next: InstallLabel) => {
    if (next === lastLabel.current) return;
    lastLabel.current = next;
    if (next === INSTALL_STATES.UPDATING) report('UPDATING');
    if (next === INSTALL_STATES.GO_TO_PLAYSTORE) hasFailed.current = true;
    setLabel(next);
  });
  const handleStatus = useEffectEvent((status: number) => {
    if (status === INSTALL_STATUS.CANCELED) return close();
    const next = LABELS[status];
    if (next) showLabel(next);
  });
  const handleResult = useEffectEvent((code: number) => {
    if (code === RESULT_CODE.RESULT_CANCELED) close();
    if (code === RESULT_CODE.RESULT_IN_APP_UPDATE_FAILED) hasFailed.current = true;
  });
  const handleOpening = useEffectEvent(() => {
    report('VISIBLE');
    // Undefined means that the store gave no clear answer. A tap on the button asks it again.
    if (isIos() || isFlexibleUpdateAllowed !== false || isInstallFailed) return;
    // The update may already have been downloaded. Despite its name, this call returns an `INSTALL_STATUS`.
    inAppUpdate.isUpdateDownloaded().then(
      (status) => handleStatus(status),
      () => showLabel(INSTALL_STATES.GO_TO_PLAYSTORE),
    );
  });
  useEffect(() => {
    handleOpening();
    const stopStates = inAppUpdate.onStoreEvent('installState', (status) => handleStatus(status));
    const stopResults = inAppUpdate.onStoreEvent('resultCode', (code) => handleResult(code));
    return () => {
      stopStates();
      stopResults();
    };
  }, []);

  const openStore = () => {
    report('REDIRECT_TO_PLAYSTORE');
    void openStorePage();
  };
  async function press() {
    if (isIos()) {
      report('IOS');
      return void openAppStore();
    }
    if (label === INSTALL_STATES.GO_TO_PLAYSTORE) return openStore();
    if (label === INSTALL_STATES.INSTALL) {
      report('INSTALL');
      return void inAppUpdate.installUpdate().catch(() => showLabel(INSTALL_STATES.GO_TO_PLAYSTORE));
    }
    const needed = await inAppUpdate.checkNeedsUpdate().catch(() => undefined);
    if (!needed?.isFlexibleUpdateAllowed || hasFailed.current) return openStore();
    report('UPDATE');
    // Starts the update, despite its name.
    await inAppUpdate.checkUpdate(AppUpdateType.FLEXIBLE).catch(() => {
      hasFailed.current = true;
    });
  }
  const isWorking = label === INSTALL_STATES.UPDATING || label === INSTALL_STATES.PENDING;
  return { label, isWorking, press: () => void press(), close };
}
