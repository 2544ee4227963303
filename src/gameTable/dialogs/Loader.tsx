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

/** The dialog that covers the table until the player is connected and the match has started. */
export function Loader({ data: loaderType, onClose }: DialogProps<LOADER_ITEM>) {
  const { top } = useSafeAreaInsets();
  const [isCountingDown, setIsCountingDown] = useState(false);
  // `gameState.gameState` is 0 until the match starts.
  const hasStarted = useShallowSelector(({ gameTable }) => Boolean(gameTable.gameState.gameState));
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (hasStarted) close();
  }, [hasStarted]);
  useEffect(() => {
    // While this is set, `emitNetworkEvent` reports the connection's state, which `NetworkState` below tracks.
    gameTableVariables.OnGameTableLoader = true;
    return () => {
      gameTableVariables.OnGameTableLoader = false;
    };
  }, []);
  useBackKey(openForfeitDialog);
  // The countdown announces itself to screen readers.
  useAnnounced(isCountingDown ? '' : TEXTS[loaderType]);
  return (
    <ModalScreen backdropOpacity={0.85}>
      <View style={{ marginTop: top }}>
        <NetworkToast />
      </View>
      <View {...liveRegion} style={styles.middle}>
        <GameStartsInComponent onTimerStart={() => setIsCountingDown(true)} onTimerEnd={onClose} />
        {!isCountingDown && (loaderType === LOADER_ITEM.CONNECTING ? <ConnectionItem /> : <ReconnectionItem />)}
      </View>
      <NetworkState />
      <View style={[styles.cross, { top }]}>
        <Close aria-label="Leave the match" onPress={openForfeitDialog} />
      </View>
    </ModalScreen>
  );
}

/** Asks for confirmation, since a player who leaves now may forfeit the match. */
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
