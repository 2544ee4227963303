import { Image, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { updateAnimations } from '@/platform/assets/updateAnimations';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandName } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { AutoPlayLottie } from '@/platform/ui/AutoPlayLottie';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Picture } from '@/platform/ui/Picture';
import { DownloadProgress } from '../components/DownloadProgress';
import { ManualDownload } from '../components/ManualDownload';
import { UpdatePage } from '../components/UpdatePage';
import { useMandatoryUpdate } from '../useMandatoryUpdate';

const text = textsOf('appUpdate');

/** Downloads and installs the next version or, from the free edition, the cash edition (`isUpgrade`). */
export function MandatoryUpdate({ route }: ScreenProps<'AppUpdate'>) {
  const update = useMandatoryUpdate(route.params ?? {});
  const { config, isUpgrade, isDownloading, hasFailed, canSkip } = update;
  const newFeatures = useSelector(({ splashStore }: PlatformState) => splashStore.appUpdateConfig.newReleaseFeatures);
  return (
    <UpdatePage
      picture={<TopPicture logo={'logo' in config ? config.logo : undefined} isUpgrade={isUpgrade} />}
      heading={isUpgrade ? undefined : text('newExperience')}
      highlights={isUpgrade ? undefined : newFeatures}
      title={config.heading || getBrandName(text('immediateUpdateInfoTitle'))}
      text={config.subheading || text('immediateUpdateInfo')}
      features={config.features}
      corners={isUpgrade && <Corners isDownloading={isDownloading} onClose={update.goBack} />}
    >
      {isDownloading ? (
        <DownloadProgress progress={update.progress} />
      ) : (
        <>
          {hasFailed && (
            <TXText role="alert" type={fontType.BC_14} color={THEME.danger}>
              {text('failedUpdate')}
            </TXText>
          )}
          <MainButton
            title={labelOf(update)}
            disabled={!update.canPress}
            isBusy={update.isInstalling}
            onPress={update.press}
          />
          {canSkip && <MainButton title={text('notNow')} isQuiet onPress={update.skip} />}
        </>
      )}
      {!isUpgrade && <ManualDownload title={text('downloadFromWebsite')} onPress={update.downloadInBrowser} />}
    </UpdatePage>
  );
}

function labelOf({ config, isInstalled, hasFailed, isDownloaded }: ReturnType<typeof useMandatoryUpdate>) {
  // Only the cash edition can already be installed. The button then opens it. ZariViruzeze is an internal name.
  if (isInstalled) return config.launchButton || 'Launch ZariViruzeze';
  if (hasFailed) return text('retry');
  if (isDownloaded) return config.installButton || text('installApk');
  return config.downloadButton || text('updateNow');
}

function TopPicture({ logo, isUpgrade }: { logo?: string; isUpgrade: boolean }) {
  if (isUpgrade)
    return <AutoPlayLottie source={updateAnimations.upgrade} autoPlay loop isDecorative style={styles.animation} />;
  if (logo) return <Image source={{ uri: logo }} resizeMode="contain" aria-hidden style={styles.picture} />;
  return <Picture name="scene-update" size={normalize(136)} height={normalize(102)} />;
}

/** Labels the upgrade as an advertisement, because it offers another app. A download continues after closing. */
const Corners = ({ isDownloading, onClose }: { isDownloading: boolean; onClose: () => void }) => (
  <>
    <View style={styles.advert}>
      <TXText type={fontType.BC_10}>Ad</TXText>
    </View>
    <OpacitySurface aria-label="Close" onPress={onClose} style={styles.close}>
      <Icon name={isDownloading ? 'caret-down' : 'x'} size={normalize(24)} />
    </OpacitySurface>
  </>
);

const styles = StyleSheet.create({
  animation: { height: normalize(165), width: normalize(220) },
  picture: { height: normalize(102), width: normalize(136) },
  advert: {
    backgroundColor: THEME.raised,
    borderRadius: normalize(4),
    left: normalize(16),
    paddingHorizontal: normalize(6),
    position: 'absolute',
    top: normalize(16),
  },
  close: {
    alignItems: 'center',
    height: 48,
    justifyContent: 'center',
    position: 'absolute',
    right: normalize(4),
    top: normalize(4),
    width: 48,
  },
});
