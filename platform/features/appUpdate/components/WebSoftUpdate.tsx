import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { currentRoute } from '@/platform/core/navigation';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { track, trackCT } from '../events';
import { downloadAppFromBrowser } from '../openOutside';
import { initiateAppInstall } from '../packageFlow';
import { clearFailure, usePackageState } from '../packageState';
import { useUpdateOffer } from '../useUpdateOffer';
import { updateSettings } from '../versionChecks';
import { FeaturePopup } from './FeaturePopup';
import { UpdateStrip } from './UpdateStrip';

const text = textsOf('appUpdate');

function trackMoment(moment: 'SHOWN' | 'CLOSED' | 'ASK_ME_LATER') {
  const { installedApkVersion, latestApkVersion } = updateSettings();
  const versions = { installed_apk_version: installedApkVersion, latest_apk_version: latestApkVersion };
  track(`MPF_SOFT_UPDATE_${moment}`, { ...versions, currentRoute: currentRoute() });
  trackCT(`CT_SOFT_UPDATE_${moment}`, versions);
}

/** Offers to install a newer version of the website's edition, which has already been downloaded in the background. */
export function WebSoftUpdate({ onClose }: DialogProps) {
  const settings = useSelector(({ splashStore }: PlatformState) => splashStore.appUpdateConfig);
  const { step, hasFailed } = usePackageState();
  // Closes this offer on other screens, and prevents a second one.
  useUpdateOffer(onClose);
  useEffect(() => {
    clearFailure();
    track('MPF_AUTO_UPDATE_POPUP');
    trackMoment('SHOWN');
  }, []);
  // The installation deletes a package that turns out to be corrupt or outdated. There is nothing left to offer then.
  const isPackageDeleted = step === 'missing';
  useEffect(() => {
    if (isPackageDeleted) onClose();
  }, [isPackageDeleted, onClose]);

  const leave = (moment: 'CLOSED' | 'ASK_ME_LATER') => () => {
    trackMoment(moment);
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
