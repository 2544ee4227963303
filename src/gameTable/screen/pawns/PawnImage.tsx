import { useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import type { Motion } from '@/device/AnimatedView.types';
import { normalize } from '@/platform';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { type RootState, store } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import type { ImageSource } from '@/src/images/ImageSource';
import { pawnPoints } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { battleLogger } from '../../engine/logs/battleLogger';
import { TOOL_TIPS } from '../../engine/TOOL_TIPS';
import type { PawnAppearance } from './pawnAppearance';
import { canHaveLabel, type PawnPlace, setPawnSizeAndPositionInCell } from './pawnLayout';
import { setPawnImage } from './setPawnImage';
import { canPick, isBeforeRoll, type PawnRecord } from './usePawn';

interface PawnImageProps {
  pawn: PawnRecord;
  appearance: PawnAppearance;
  /** Whether to show the pawn at full size and without marks, as while it walks. */
  isBare: boolean;
}

const WHOLE_CELL = setPawnSizeAndPositionInCell(0, 0);

/** A pawn with its marks: a highlight while it can be picked, its points or count, and the label "Safe Zone". */
export function PawnImage({ pawn, appearance, isBare }: PawnImageProps) {
  const cell = gameTableVariables.CellWidth;
  const { id, points } = pawn;
  const images = setPawnImage(id);
  if (appearance.isHidden && !isBare) return null;

  // Only reminds players who haven't rolled yet. The board handles the taps that pick a pawn.
  const onPress = () => {
    if (pawn.isOwn && isBeforeRoll(store.getState().gameTable, pawn.owner)) {
      uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.TOOL_TIPS, { type: TOOL_TIPS.ROLL_THE_DICE });
    } else battleLogger.write('PAWN PRESSED', id);
  };
  const touch = { onStartShouldSetResponder: () => true, onResponderGrant: onPress };
  // While points are shown, a star replaces the pawns on a crowded cell.
  if (points !== undefined && !isBare && appearance.isCrowded) {
    return (
      <View {...touch} style={styles.touchArea}>
        <Image source={pawnPoints.star} width={0.8 * cell} height={0.8 * cell} style={styles.star} />
      </View>
    );
  }
  const place = isBare ? WHOLE_CELL : appearance.place;
  return (
    <View {...touch} style={styles.touchArea}>
      {!isBare && appearance.hasLabel && canHaveLabel(pawn.cell) && <SafeZoneView />}
      <AnimatedView
        motion={REARRANGING}
        style={[styles.figure, { height: cell, width: cell }, figurePlace(place, cell)]}
      >
        {pawn.isOwn && (
          <PawnHighlightImage id={id} source={images.highlight} size={cell} isHidden={isBare || !pawn.isTopMost} />
        )}
        {!isBare && points !== undefined && <PawnPoints source={images.points} points={points} size={cell} />}
        <Image source={images.pawn} width={cell} height={cell} />
        {!isBare && appearance.count > 1 && points === undefined && (
          <HeadCount count={appearance.count} size={cell} color={images.headColour} />
        )}
      </AnimatedView>
    </View>
  );
}

/** Returns the style for a pawn's place in its cell. Only transforms, so that moving and shrinking can be animated. */
const figurePlace = ({ size, top, left }: PawnPlace, cell: number) => ({
  transform: [
    { translateX: cell * (left + size / 2 - 0.5) },
    { translateY: cell * (top + size / 2 - 0.5) },
    { scale: size },
  ],
});

interface MarkProps {
  /** The size of the pawn when it fills the cell. */
  size: number;
}

interface PawnHighlightProps extends MarkProps {
  id: string;
  source: ImageSource;
  isHidden: boolean;
}

/** Rotates around the foot of a pawn that can be picked. Always mounted, so that it doesn't delay the rolling die. */
function PawnHighlightImage({ id, source, size, isHidden }: PawnHighlightProps) {
  const isPickable = useDeferredValue(
    useSelector(
      ({ gameTable }: RootState) =>
        canPick(gameTable, id) && gameTable.gameState.servVars.isPawnMovementPossible === 'true',
    ),
  );
  const isShown = isPickable && !isHidden;
  // The offsets below are for a cell that is 25.3 units wide.
  const unit = size / 25.3;
  return (
    <AnimatedView
      motion={isShown ? ROTATING : undefined}
      style={[styles.highlight, { left: unit, top: 5.5 * unit }, !isShown && styles.hidden]}
    >
      <Image source={source} width={0.9 * size} height={0.9 * size} />
    </AnimatedView>
  );
}

/** Font sizes by the number of digits, as fractions of the cell. */
const POINTS_FONT_SIZES = [0.38, 0.38, 0.3, 0.25];

function PawnPoints({ source, points, size }: MarkProps & { source: ImageSource; points: string }) {
  const fontSize = size * (POINTS_FONT_SIZES[points.length] ?? 0.25);
  return (
    <View style={[styles.points, { height: 1.2 * size, left: -0.1 * size, top: -0.5 * size, width: 1.2 * size }]}>
      <Image source={source} width={1.2 * size} height={1.2 * size} style={styles.bubble} />
      <Text weight="bold" style={{ fontSize, transform: [{ translateY: -0.3 * size }] }}>
        {points}
      </Text>
    </View>
  );
}

/** The pawn's head, enlarged, with the number of pawns of its colour on this cell. */
function HeadCount({ count, size, color }: MarkProps & { count: number; color: string }) {
  const diameter = 0.7 * size;
  const disc = { borderRadius: diameter / 2, height: diameter, width: diameter };
  return (
    // Screen readers would read the number without the pawns.
    <View aria-hidden style={[styles.count, disc, { backgroundColor: color, left: 0.15 * size, top: -0.05 * size }]}>
      <Text
        weight="bold"
        style={{ fontSize: 0.46 * size, lineHeight: 0.6 * size, transform: [{ translateY: 0.04 * size }] }}
      >
        {count}
      </Text>
    </View>
  );
}

/** The label "Safe Zone" at the cell's lower edge. Drawn behind the pawns, so that all of them stay visible. */
function SafeZoneView() {
  const cell = gameTableVariables.CellWidth;
  return (
    <View aria-hidden style={[styles.label, { bottom: -0.2 * cell, height: 0.3 * cell, width: cell }]}>
      <Text fontSize={4} numberOfLines={1}>
        Safe Zone
      </Text>
    </View>
  );
}

/** Moves the pawn to its new place and size among the pawns on its cell. */
const REARRANGING: Motion = { transitionDuration: 150, transitionProperty: 'transform' };

const ROTATING: Motion = {
  animationDuration: 3000,
  animationIterationCount: 'infinite',
  animationName: keyframes({ from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } }),
  animationTimingFunction: 'linear',
};

const styles = StyleSheet.create({
  figure: { position: 'absolute' },
  highlight: { pointerEvents: 'none', position: 'absolute' },
  hidden: { opacity: 0 },
  touchArea: { height: '100%', width: '100%' },
  star: { left: '8%', position: 'absolute', top: '12%' },
  points: { alignItems: 'center', justifyContent: 'center', position: 'absolute' },
  bubble: { position: 'absolute' },
  count: {
    alignItems: 'center',
    borderColor: COLORS.White,
    borderWidth: 1.5,
    justifyContent: 'center',
    position: 'absolute',
  },
  label: {
    alignItems: 'center',
    backgroundColor: COLORS.Black,
    borderRadius: normalize(4),
    justifyContent: 'center',
    position: 'absolute',
  },
});
