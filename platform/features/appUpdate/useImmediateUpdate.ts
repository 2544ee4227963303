import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { inAppUpdate } from '@/device/inAppUpdate';
import { AppUpdateType, INSTALL_STATUS } from '@/device/inAppUpdate.types';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { INSTALL_STATES, type InstallState } from './INSTALL_STATES';
import { openStorePage } from './openOutside';
import { getError } from './storeErrors';

interface Options {
  /** Shown before the store has started, and after the player has cancelled. */
  firstLabel: InstallState;
  onStatus: (status: number) => void;
  onError: (errorType: string) => void;
  onStart?: () => void;
  onStorePage: () => void;
}

/** Starts the store's own full-screen update. If that fails, the button opens the app's page in the store. */
export function useImmediateUpdate({ firstLabel, onStart, ...reports }: Options) {
  const [label, setLabel] = useState<InstallState>(firstLabel);
  // True until the store denies it: the button can be tapped before the store has answered.
  const isAllowed = useRef(true);
  const status = useRef<number>(INSTALL_STATUS.UNKNOWN);
  const giveUp = () => {
    isAllowed.current = false;
    setLabel(INSTALL_STATES.GO_TO_PLAYSTORE);
  };

  const handleStatus = useEffectEvent((next: number) => {
    if (next === status.current) return;
    status.current = next;
    reports.onStatus(next);
    if (next === INSTALL_STATUS.DOWNLOADING) setLabel(INSTALL_STATES.UPDATING);
    if (next === INSTALL_STATUS.CANCELED) setLabel(firstLabel);
    if (next !== INSTALL_STATUS.FAILED) return;
    showToastMessage(languagesJson.getValue('errorMessage', 'error'));
    giveUp();
  });
  const handleError = useEffectEvent((code: number) => {
    const errorType = getError(code);
    if (errorType) reports.onError(errorType);
  });
  const checkAvailability = useEffectEvent(async () => {
    const needed = await inAppUpdate.checkNeedsUpdate().catch(() => undefined);
    if (!needed?.isImmediateUpdateAllowed) giveUp();
  });
  useEffect(() => {
    void checkAvailability();
    const stopStates = inAppUpdate.onStoreEvent('installState', (next) => handleStatus(next));
    const stopErrors = inAppUpdate.onStoreEvent('installError', (code) => handleError(code));
    return () => {
      stopStates();
      stopErrors();
    };
  }, []);

  const openStore = () => {
    reports.onStorePage();
    void openStorePage();
  };
  const press = () => {
    if (!isAllowed.current) return openStore();
    onStart?.();
    inAppUpdate.checkUpdate(AppUpdateType.IMMEDIATE).catch(giveUp);
  };
  return { label, press, openStore };
}
