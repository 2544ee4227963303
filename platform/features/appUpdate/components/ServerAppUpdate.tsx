import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { exitAlert } from '@/platform/core/utils/exitAlert';
import { textsOf } from '@/platform/i18n/languagesJson';
import { track } from '../events';
import { downloadAppFromBrowser } from '../openOutside';
import { checkPackage, initAppDownload, initiateAppInstall } from '../packageFlow';
import { usePackageState } from '../packageState';
import { FeaturePopup } from './FeaturePopup';

const text = textsOf('appUpdate');

/** Shown when the servers reject this version of the website's edition. The player must update or exit. */
export function ServerAppUpdate() {
  const settings = useSelector(({ splashStore }: PlatformState) => splashStore.appUpdateConfig);
  const progress = useSelector(({ updateStore }: PlatformState) => updateStore.updateProgress);
  const { step, hasFailed } = usePackageState();
  useEffect(() => {
    track('MPF_HAS_SERVER_UPDATE');
    track('MPF_SERVER_UPDATE_SHOWN');
    track('MPF_SERVER_UPDATE_CHECK_APK_DOWNLOADED');
    void checkPackage();
  }, []);

  const isDownloaded = step === 'ready' || step === 'installing';
  const press = () => {
    track('MPF_SERVER_UPDATE_BUTTON_PRESS');
    void (isDownloaded ? initiateAppInstall() : initAppDownload({}));
  };
  const downloadInBrowser = () => {
    track('MPF_SERVER_UPDATE_DOWNLOAD_BROWSER_PRESS');
    void downloadAppFromBrowser();
  };
  return (
    <FeaturePopup
      highlights={settings.newReleaseFeaturesSoftUpdate}
      imgUrl={settings.serverUpdateImgUrl}
      buttonText={text(hasFailed ? 'retry' : isDownloaded ? 'installApk' : 'updateNow')}
      isBusy={step === 'installing'}
      onBtnPress={press}
      onClose={exitAlert}
      installFailed={hasFailed}
      showLoader={step === 'downloading'}
      progress={progress}
      onManualButtonPress={downloadInBrowser}
      manualButtonText={text('downloadFromWebsite')}
    />
  );
}
