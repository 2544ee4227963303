import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { inAppUpdate } from '@/device/inAppUpdate';
import { AppUpdateType, INSTALL_STATUS, RESULT_CODE } from '@/device/inAppUpdate.types';
import { currentRoute } from '@/platform/core/navigation';
import { platformState } from '@/platform/core/store/platformState';
import { isIos, isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import type { FlexibleUpdateData } from './dialogData';
import { track, trackCT } from './events';
import { INSTALL_STATES, type InstallState } from './INSTALL_STATES';
import { openAppStore, openStorePage } from './openOutside';
import { updateSettings } from './versionChecks';

type Moment = 'UPDATE' | 'UPDATING' | 'INSTALL' | 'CANCELLED' | 'VISIBLE' | 'REDIRECT_TO_PLAYSTORE' | 'IOS';

function trackBoth(moment: Moment, showFeatureFlexiblePopUp?: boolean) {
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

const LABELS: Record<number, InstallState> = {
  [INSTALL_STATUS.DOWNLOADED]: INSTALL_STATES.INSTALL,
  [INSTALL_STATUS.DOWNLOADING]: INSTALL_STATES.UPDATING,
  [INSTALL_STATUS.PENDING]: INSTALL_STATES.PENDING,
  [INSTALL_STATUS.FAILED]: INSTALL_STATES.GO_TO_PLAYSTORE,
};

/** Follows an update that the store downloads in the background. The store's events change the button's label. */
export function useFlexibleUpdate(
  { isFlexibleUpdateAllowed, isInstallFailed, ...data }: FlexibleUpdateData,
  onClose: () => void,
) {
  const { showFeatureFlexiblePopUp } = data;
  const [label, setLabel] = useState<InstallState>(
    isInstallFailed ? INSTALL_STATES.GO_TO_PLAYSTORE : INSTALL_STATES.UPDATE,
  );
  /** The store reports progress faster than the component renders. */
  const lastLabel = useRef(label);
  const hasFailed = useRef(isInstallFailed === true);
  const report = (moment: Moment) => trackBoth(moment, showFeatureFlexiblePopUp);
  const close = () => {
    report('CANCELLED');
    onClose();
  };

  const show = useEffectEvent((next: InstallState) => {
    if (next === lastLabel.current) return;
    lastLabel.current = next;
    if (next === INSTALL_STATES.UPDATING) report('UPDATING');
    if (next === INSTALL_STATES.GO_TO_PLAYSTORE) hasFailed.current = true;
    setLabel(next);
  });
  const handleStatus = useEffectEvent((status: number) => {
    if (status === INSTALL_STATUS.CANCELED) return close();
    const next = LABELS[status];
    if (next) show(next);
  });
  const handleResult = useEffectEvent((code: number) => {
    if (code === RESULT_CODE.RESULT_CANCELED) close();
    if (code === RESULT_CODE.RESULT_IN_APP_UPDATE_FAILED) hasFailed.current = true;
  });
  const open = useEffectEvent(() => {
    report('VISIBLE');
    if (isIos() || isFlexibleUpdateAllowed !== false || isInstallFailed) return;
    // The update may have been downloaded earlier.
    inAppUpdate.isUpdateDownloaded().then(
      (status) => handleStatus(status),
      () => show(INSTALL_STATES.GO_TO_PLAYSTORE),
    );
  });
  useEffect(() => {
    open();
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
      return void inAppUpdate.installUpdate().catch(() => show(INSTALL_STATES.GO_TO_PLAYSTORE));
    }
    const needed = await inAppUpdate.checkNeedsUpdate().catch(() => undefined);
    if (!needed?.isFlexibleUpdateAllowed || hasFailed.current) return openStore();
    report('UPDATE');
    await inAppUpdate.checkUpdate(AppUpdateType.FLEXIBLE).catch(() => {
      hasFailed.current = true;
    });
  }
  const isWorking = label === INSTALL_STATES.UPDATING || label === INSTALL_STATES.PENDING;
  return { label, isWorking, press: () => void press(), close };
}
