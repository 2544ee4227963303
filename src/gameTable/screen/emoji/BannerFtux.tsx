/*
 * Places a pressable bubble beside an emoji button and points its arrow at that button. The
 * player's quadrant decides both the side on which the bubble opens and the edge that carries the
 * arrow, so the two must change together. The caller owns the visibility: a press is only
 * reported, and `FadeView` gets `visible` as it is.
 */
import { StyleSheet, type ViewStyle } from 'react-native';
import { normalize } from '@/platform';
import { emojiAssets } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { usePlayerPosition } from '../players/playerPosition';
import { ContentBubble } from './ContentBubble';
import { BUTTON_SIZE, PositionUtil } from './chatPlaces';
import { FadeView } from './FadeView';

interface BannerFtuxProps {
  playerId: number;
  /** Whether this is the user's own emoji button. Otherwise it is an opponent's, for throwables. */
  isUser: boolean;
  visible: boolean;
  onPress: () => void;
}

/** A speech bubble at the emoji button that introduces emojis, or throwables, to new players. */
export function BannerFtux({ playerId, isUser, visible, onPress }: BannerFtuxProps) {
  // The quadrant comes from the player's position and not from `isUser`, which affects just the
  // picture, the text and their order.
  const { playerQuadrant } = usePlayerPosition(playerId);
  const isTop = PositionUtil.isTopQuadrant(playerQuadrant);
  const isLeft = PositionUtil.isLeftQuadrant(playerQuadrant);
  const fromButton = BUTTON_SIZE + normalize(8);
  // In a top quadrant the bubble's lower edge is set from the parent's bottom, so it opens upwards
  // and needs its arrow at the bottom. In other quadrants it opens downwards.
  const place: ViewStyle = {
    ...(isTop ? { bottom: fromButton } : { top: fromButton }),
    ...(isLeft ? { left: normalize(-14) } : { right: normalize(-14) }),
  };
  // Measured from the bubble's own edge, which sticks out by 14 on the same side. The arrow
  // therefore starts about 16 - 14 = 2 inside the parent's edge, before scaling by `normalize`.
  const arrowFromEdge = normalize(16);
  return (
    <FadeView isVisible={visible} fadeInMs={100} fadeOutMs={100} style={[styles.place, place]}>
      <ContentBubble
        arrowPosition={isTop ? 'bottom' : 'top'}
        arrowPositionFromLeft={isLeft ? arrowFromEdge : undefined}
        arrowPositionFromRight={isLeft ? undefined : arrowFromEdge}
        backgroundColor={COLORS.White}
        borderColor={COLORS.White}
      >
        <TouchableView style={[styles.content, !isUser && styles.reversed]} onPress={onPress}>
          <Image
            source={isUser ? emojiAssets.selfMojiFtuxBanner : emojiAssets.throwableFtuxBanner}
            width={normalize(42)}
            height={normalize(42)}
          />
          {/* "Show your feelings with emojis!" and "Attack your opponent with throwables". */}
          <Text fontSize={12} weight="bold" color="dark">
            {isUser ? 'Karo apne emotions ka\nizhaar, emojis ke sath!' : 'Opponent par karo Vaar,\nthrowables ke sath'}
          </Text>
        </TouchableView>
      </ContentBubble>
    </FadeView>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', width: normalize(224) },
  content: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(8),
    justifyContent: 'center',
    paddingVertical: normalize(4),
  },
  reversed: { flexDirection: 'row-reverse' },
});
