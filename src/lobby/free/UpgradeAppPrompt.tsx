import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { onAppState } from '@/device/appState';
import { installedApps } from '@/device/installedApps';
import { useIsInstalled } from '@/device/useIsInstalled';
import { findCashPackage, installCashPackage, normalize, THEME, upgradeConfig, usePackageState } from '@/platform';
import { useShallowSelector } from '@/src/core/store';
import { playstoreImgUrl } from '@/src/images/lobbyImageSets';
import { Button } from '@/src/ui/Button';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { cashAppLaunched, upgradeCardPressed } from '../adverts/events';
import { openCashApp } from '../adverts/openCashApp';

/** Offers the cash edition in the free edition's lobby. `source` names the card's place, for analytics. */
export function UpgradeAppPrompt({ source }: { source: string }) {
  const config = upgradeConfig();
  const progress = useShallowSelector(({ updateStore }) => updateStore.updateProgress ?? 0);
  const { step } = usePackageState();
  const isDownloaded = step === 'ready' || step === 'installing';
  // Checked again whenever `step` changes.
  const isInstalled = useIsInstalled(config.appId, step);
  const findPackage = useEffectEvent(() => {
    if (!isDownloaded) void findCashPackage(config.apkAndHashDownloadUrls);
  });
  // With `enableRedirection`, this app downloads and installs the cash edition itself. The package may be ready
  // already. Offline that is unknown, so check again when the player returns to the app.
  useEffect(() => {
    if (!config.enableRedirection) return;
    findPackage();
    return onAppState((state) => state === 'active' && findPackage());
  }, [config.enableRedirection]);
  const getApp = () => {
    upgradeCardPressed(source);
    openCashApp('LobbyUpgradePrompt', config.cashAppLink, { updateSource: source });
  };
  const launch = () => {
    cashAppLaunched(source);
    void installedApps.openApp(config.appId);
  };
  const nextStep = () => {
    if (isInstalled) return { text: config.launchButton, onPress: launch };
    if (isDownloaded) return { text: config.installButton, onPress: () => void installCashPackage() };
    return { text: 'Get App', onPress: getApp };
  };
  return (
    // A tap beside the button always opens the update screen or the download page. Screen readers only use the button.
    <TouchableView role="none" accessible={false} focusable={false} activeOpacity={0.9} onPress={getApp}>
      <LinearGradient colors={['#6D2AB6', '#2D0E50']} start={LEFT} end={RIGHT} style={styles.card}>
        <Image source={playstoreImgUrl.cashAppPrizes} width={PICTURE} height={PICTURE} style={styles.picture} />
        <View style={styles.texts}>
          <View style={styles.label}>
            <Text fontSize={10}>Ad</Text>
          </View>
          <Text fontSize={20} weight="bold" lineHeight={normalize(26)}>
            {config.adHeading1}
          </Text>
          <Text fontSize={20} weight="bold" lineHeight={normalize(26)} color={COLORS.Yellow2}>
            {config.adHeading2}
          </Text>
          <Text fontSize={11} color={COLORS.White8} style={styles.subHeading}>
            {config.adSubHeading}
          </Text>
          {progress > 0 && progress < 1 ? (
            <DownloadProgress progress={progress} />
          ) : (
            <Button {...nextStep()} fontSize={14} height={normalize(40)} style={styles.button} />
          )}
        </View>
      </LinearGradient>
    </TouchableView>
  );
}

const DownloadProgress = ({ progress }: { progress: number }) => (
  <View style={styles.download}>
    <View style={styles.track}>
      <View style={[styles.loaded, { width: progress * TRACK_WIDTH }]} />
    </View>
    <Text fontSize={11}>{`Downloading (${Math.round(progress * 100)}%)`}</Text>
  </View>
);

const LEFT = { x: 0, y: 0.5 };
const RIGHT = { x: 1, y: 0.5 };
const PICTURE = normalize(180);
const TRACK_WIDTH = normalize(110);
const styles = StyleSheet.create({
  card: { borderRadius: normalize(16), justifyContent: 'center', minHeight: PICTURE, overflow: 'hidden' },
  picture: { position: 'absolute', right: -normalize(20) },
  texts: { padding: normalize(16), width: normalize(210) },
  label: {
    alignSelf: 'flex-start',
    backgroundColor: COLORS.Black3,
    borderRadius: normalize(4),
    marginBottom: normalize(4),
    paddingHorizontal: normalize(6),
  },
  subHeading: { marginTop: normalize(2) },
  button: { marginTop: normalize(10), width: TRACK_WIDTH },
  // As tall as the button that it replaces, so that nothing moves.
  download: { gap: normalize(6), height: normalize(40), justifyContent: 'center', marginTop: normalize(10) },
  track: { backgroundColor: COLORS.White2, borderRadius: 3, height: 6, overflow: 'hidden', width: TRACK_WIDTH },
  loaded: { backgroundColor: THEME.mainAction[0], height: '100%' },
});
