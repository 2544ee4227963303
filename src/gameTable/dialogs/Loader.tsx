import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { liveRegion, useAnnounced } from '@/device/screenReader';
import { useBackKey } from '@/device/useBackKey';
import { type DialogProps, normalize } from '@/platform';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { updateGameTableModal } from '@/src/core/dialogs/tableDialogs';
import { useShallowSelector } from '@/src/core/store';
import { NetworkState } from '@/src/matchmaking/NetworkState';
import { Close } from '@/src/ui/Close';
import { LottieView } from '@/src/ui/LottieView';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { gameTableVariables } from '../engine/gameTableVariables';
import { NetworkToast } from '../screen/network/NetworkToast';
import { GameStartsInComponent } from './GameStartsInComponent';
import { LOADER_ITEM } from './LOADER_ITEM';
import { ModalScreen } from './ModalScreen';

const TEXTS = {
  [LOADER_ITEM.CONNECTING]: 'Waiting for opponent',
  [LOADER_ITEM.RECONNECTING]: 'Reconnecting...',
};

/** Covers the table from connecting until the match has started. */
export function Loader({ data: loaderType, onClose }: DialogProps<LOADER_ITEM>) {
  const { top } = useSafeAreaInsets();
  const [isCounting, setIsCounting] = useState(false);
  const isRunning = useShallowSelector(({ gameTable }) => Boolean(gameTable.gameState.gameState));
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (isRunning) close();
  }, [isRunning]);
  useEffect(() => {
    gameTableVariables.OnGameTableLoader = true;
    return () => {
      gameTableVariables.OnGameTableLoader = false;
    };
  }, []);
  useBackKey(openForfeitDialog);
  useAnnounced(isCounting ? '' : TEXTS[loaderType]);
  return (
    <ModalScreen backdropOpacity={0.85}>
      <View style={{ marginTop: top }}>
        <NetworkToast />
      </View>
      <View {...liveRegion} style={styles.middle}>
        <GameStartsInComponent onTimerStart={() => setIsCounting(true)} onTimerEnd={onClose} />
        {!isCounting && (loaderType === LOADER_ITEM.CONNECTING ? <ConnectionItem /> : <ReconnectionItem />)}
      </View>
      <NetworkState />
      <View style={[styles.cross, { top }]}>
        <Close aria-label="Leave the match" onPress={openForfeitDialog} />
      </View>
    </ModalScreen>
  );
}

/** Asks first, since leaving now forfeits the match. */
const openForfeitDialog = () => updateGameTableModal('FORFEIT');

const ConnectionItem = () => (
  <View style={styles.item}>
    <Text fontSize={20} weight="bold" textAlign="center">
      {TEXTS.CONNECTING}
    </Text>
    <Dots />
  </View>
);

const ReconnectionItem = () => (
  <View style={[styles.item, styles.atBottom]}>
    <Dots />
    <View style={styles.tag}>
      <Text fontSize={16} weight="bold">
        {TEXTS.RECONNECTING}
      </Text>
    </View>
  </View>
);

const Dots = () => <LottieView source={lottieUrl.zariViruzezeLoader} loop style={styles.dots} />;

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, justifyContent: 'center', pointerEvents: 'none' },
  cross: { position: 'absolute', right: 0 },
  item: { alignItems: 'center', gap: normalize(10) },
  atBottom: { flex: 1, justifyContent: 'flex-end', paddingBottom: normalize(50) },
  dots: { height: normalize(30), width: normalize(30) },
  tag: {
    backgroundColor: COLORS.White1,
    borderRadius: normalize(12),
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(8),
  },
});
