import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { normalize, roundTo2 } from '@/platform';
import { MessageType } from '@/protocol/lobbyValues';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { useShallowSelector } from '@/src/core/store';
import { execVibration } from '@/src/gameTable/engine/execVibration';
import { lobbyImages } from '@/src/images/lobbyImages';
import { GAME_TABLE_SETTING } from '@/src/images/tableImages';
import { ContestTimer } from '@/src/ui/ContestTimer';
import { FadeInOut } from '@/src/ui/FadeInOut';
import { Image } from '@/src/ui/Image';
import { LottieView } from '@/src/ui/LottieView';
import { PrizeAmountWithType } from '@/src/ui/PrizeAmountWithType';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { battleKind } from '../entry/battleKind';
import { PlayButton } from '../entry/PlayButton';
import { getVariantImage } from '../tile/getVariantImage';
import { PlayButtonText } from '../tile/PlayButtonText';
import { widgetClosed, widgetShown } from './events';

interface ContestCardProps {
  battleId: string;
  size: { width: number; height: number };
  /** Called when the player closes the card or taps "Join". */
  onClose: () => void;
}

/** The card that floats over other screens to offer a contest: a summary, and a button to join. */
export function ContestCard({ battleId, size, onClose }: ContestCardProps) {
  const battle = useShallowSelector(({ cashGame }) => cashGame.battles[battleId]);
  const contest = useShallowSelector(({ cashGame }) => cashGame.contestDetails[battleId]);
  const isInstant = battle !== undefined && battleKind(battle, contest) === 'instant';
  const slideIn = useSlideIn(size.width);
  const handleShown = useEffectEvent(() => {
    gameLobbyVariables.lobbyConnection?.sendMessage(MessageType.CONTEST_FLOATING_TILE_SEEN, {});
    widgetShown(battleId, isInstant);
    execVibration(200);
  });
  useEffect(() => handleShown(), []);
  if (!battle) return null;
  const close = () => {
    widgetClosed();
    onClose();
  };
  return (
    <Animated.View role="group" aria-label="Contest" style={[styles.card, size, slideIn]}>
      <TouchableView aria-label="Close" hitSlop={CLOSE_TOUCH_MARGIN} onPress={close} style={styles.close}>
        <Image source={GAME_TABLE_SETTING.CLOSE} tintColor="#ffffffdd" width={normalize(20)} height={normalize(20)} />
      </TouchableView>
      {isInstant ? <InstantTitle /> : <PoolingTitle battleId={battleId} />}
      <Text fontSize={12}>{`${battle.numberOfPlayers} Player • ${battle.winnerCount} Winner`}</Text>
      <Row contentGravity="center" style={styles.prize}>
        <Image source={getVariantImage(battle.gameID)} width={normalize(28)} height={normalize(28)} />
        <PrizeAmountWithType
          prizePool={battle.winnerPrizeAmount}
          battleRewardType={battle.battleRewardType}
          fontSize={20}
          weight="bold"
        />
      </Row>
      <PlayButton
        battleId={battleId}
        textPrefix="Join "
        fontSize={10}
        source="ContestWidget"
        onStartSearch={onClose}
        hitSlop={JOIN_TOUCH_MARGIN}
        buttonStyle={styles.join}
      />
      <PlayButtonText
        entryValue={battle.entryValue}
        rewardUsed={roundTo2(battle.walletApplied)}
        // These values hide the note on how many free battles remain.
        remainingFreeBattles={0}
        freeBattleGlobalLimitExpired
        searchActiveOnCurrentTemplate={false}
        textColor="#A0A3AE"
        fontSize={8}
      />
    </Animated.View>
  );
}

const InstantTitle = () => (
  <FadeInOut>
    <View style={styles.instant}>
      <Image
        source={lobbyImages.purpleFocusHalf}
        width={normalize(140)}
        height={normalize(70)}
        style={styles.spotlight}
      />
      <Image source={lobbyImages.instantMatchLine} width={normalize(132)} height={normalize(20)} />
      <Text fontSize={12} weight="bold" textAlign="center">
        Available
      </Text>
    </View>
  </FadeInOut>
);

const PoolingTitle = ({ battleId }: { battleId: string }) => (
  <>
    <Row contentGravity="center" style={styles.timer}>
      <Image source={lobbyImages.clock} tintColor={COLORS.White} width={normalize(10)} height={normalize(10)} />
      <ContestTimer battleId={battleId} fontSize={8} fontWeight="semibold" />
    </Row>
    <LottieView source={lottieUrl.vevoKestrinModal} loop={false} style={styles.sign} />
  </>
);

/** Returns a style that slides the card in from the right. */
function useSlideIn(distance: number) {
  const opacity = useSharedValue(0);
  const offset = useSharedValue(distance);
  useEffect(() => {
    opacity.set(withTiming(1, { duration: 500 }));
    offset.set(withSpring(0, { damping: 14, stiffness: 90 }));
  }, [opacity, offset]);
  return useAnimatedStyle(() => ({ opacity: opacity.get(), transform: [{ translateX: offset.get() }] }));
}

const margin = normalize(12);
const CLOSE_TOUCH_MARGIN = { bottom: margin, left: margin, right: margin, top: margin };
/** Extends the touch area of the join button over most of the card. */
const JOIN_TOUCH_MARGIN = { bottom: margin, left: normalize(24), right: normalize(24), top: normalize(132) };

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    backgroundColor: COLORS.Night100,
    borderColor: '#BC9CD6',
    borderRadius: normalize(12),
    borderWidth: 1.5,
    justifyContent: 'space-between',
    padding: normalize(12),
    paddingTop: normalize(30),
  },
  // In front of the join button's touch area, which would otherwise take its taps.
  close: { position: 'absolute', right: normalize(8), top: normalize(8), zIndex: 1 },
  timer: {
    alignSelf: 'flex-start',
    backgroundColor: '#AE1D28',
    borderRadius: normalize(8),
    gap: normalize(3),
    left: normalize(8),
    paddingHorizontal: normalize(6),
    paddingVertical: normalize(3),
    position: 'absolute',
    top: normalize(8),
  },
  sign: { height: normalize(80), width: normalize(80) },
  instant: { alignItems: 'center', gap: normalize(4), height: normalize(80), justifyContent: 'center' },
  spotlight: { bottom: 0, position: 'absolute' },
  prize: { gap: normalize(6) },
  // Clipping would cut off the button's touch area.
  join: { height: normalize(32), overflow: 'visible', width: normalize(120) },
});
