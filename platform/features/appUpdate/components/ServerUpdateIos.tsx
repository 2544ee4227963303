import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { CdnImages } from '@/platform/ui/CdnImages';
import { track, trackCT } from '../events';
import { INSTALL_STATES } from '../INSTALL_STATES';
import { openAppStore } from '../openOutside';
import { FeaturePopup } from './FeaturePopup';

/** Shown when the servers reject this version on an iPhone. Needs no `onClose`, because iPhones have no back key. */
export function ServerUpdateIos() {
  const settings = useSelector(({ splashStore }: PlatformState) => splashStore.appUpdateConfig);
  useEffect(() => {
    const { userId } = platformState().authStore;
    track('MPF_HAS_SERVER_UPDATE_IOS');
    track('MPF_SERVER_UPDATE_SHOWN_IOS', { userId });
    trackCT('SERVER_UPDATE_SHOWN_IOS', { user_id: userId });
  }, []);
  const press = () => {
    const { userId } = platformState().authStore;
    track('MPF_SERVER_UPDATE_BUTTON_PRESS_IOS', { userId });
    trackCT('CT_SERVER_UPDATE_BUTTON_PRESS_IOS', { user_id: userId });
    void openAppStore();
  };
  return (
    <FeaturePopup
      highlights={settings.flexibleUpdateHighlights}
      imgUrl={settings.flexibleUpdatePopUpImgUrl || CdnImages.updateStore}
      buttonText={INSTALL_STATES.UPDATE}
      onBtnPress={press}
    />
  );
}
