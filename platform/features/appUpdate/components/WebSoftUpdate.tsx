import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { DialogProps } from '@/platform/core/dialogs/DialogPlace';
import { currentRoute } from '@/platform/core/navigation';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { track, trackCT } from '../events';
import { downloadAppFromBrowser } from '../openOutside';
import { initiateAppInstall } from '../packageFlow';
import { forgetFailure, usePackageState } from '../packageState';
import { useOffer } from '../useOffer';
import { updateSettings } from '../versionChecks';
import { FeaturePopup } from './FeaturePopup';
import { UpdateStrip } from './UpdateStrip';

const text = textsOf('appUpdate');

function tell(moment: 'SHOWN' | 'CLOSED' | 'ASK_ME_LATER') {
  const { installedApkVersion, latestApkVersion } = updateSettings();
  const versions = { installed_apk_version: installedApkVersion, latest_apk_version: latestApkVersion };
  track(`MPF_SOFT_UPDATE_${moment}`, { ...versions, currentRoute: currentRoute() });
  trackCT(`CT_SOFT_UPDATE_${moment}`, versions);
}

/** A newer version is on the phone already and can be installed at once. */
export function WebSoftUpdate({ onClose }: DialogProps) {
  const settings = useSelector(({ splashStore }: PlatformState) => splashStore.appUpdateConfig);
  const { step, hasFailed } = usePackageState();
  useOffer(onClose);
  useEffect(() => {
    forgetFailure();
    track('MPF_AUTO_UPDATE_POPUP');
    tell('SHOWN');
  }, []);
  // A package that was found to be broken is gone.
  const isGone = step === 'missing';
  useEffect(() => {
    if (isGone) onClose();
  }, [isGone, onClose]);

  const leave = (moment: 'CLOSED' | 'ASK_ME_LATER') => () => {
    tell(moment);
    onClose();
  };
  const buttonText = text(hasFailed ? 'downloadApk' : 'clickInstall');
  const press = () => void (hasFailed ? downloadAppFromBrowser() : initiateAppInstall());
  if (!settings.showFeaturePopup) {
    return <UpdateStrip logo={settings.logo} buttonText={buttonText} onPress={press} onClose={leave('CLOSED')} />;
  }
  return (
    <FeaturePopup
      highlights={settings.newReleaseFeaturesSoftUpdate}
      imgUrl={settings.featurePopupImage || CdnImages.updateSoft}
      updateMessage={text('featurePopupInfo')}
      showCrossButton
      onClose={leave('CLOSED')}
      askMeLater={leave('ASK_ME_LATER')}
      buttonText={buttonText}
      isBusy={step === 'installing'}
      onBtnPress={press}
    />
  );
}
