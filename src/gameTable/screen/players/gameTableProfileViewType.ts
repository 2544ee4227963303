import type { ViewStyle } from 'react-native';
import { normalize } from '@/platform';
import type { Quadrant } from '../../engine/GameTableState';

interface Size {
  height: number;
  width: number;
}

/** The layout of a player's card. Offsets are relative to the card or, for the parts of the die, to the die's box. */
interface SeatLayout {
  /** The die's round box. The user's own die is below the board, not on the card. */
  diceContainerBg: ViewStyle;
  /** The ring around the die that shows the time of the turn. */
  progressContainer: Size;
  /** The sizes of the die and its button. `backgroundImage` is currently unused. */
  backgroundImage: Size;
  diceTapStyle: Size;
  diceRollAnimationStyle: Size;
  /** The disc of an empty seat. Seat 3 has none, although it can be empty at a table of three players. */
  emptyProfile?: ViewStyle;
  profileImageContainerStyle: ViewStyle;
  profileImageStyle: Size;
  playerName: ViewStyle;
  playerLife: ViewStyle;
  /** The score. */
  pointsContainer: ViewStyle;
  /** The glow on the card of the player whose turn it is. */
  profileGradientContainer: ViewStyle;
  profileGradientStyle: ViewStyle;
  /** The player's place in the order of play, such as "2nd Mover". */
  moverContainer: ViewStyle;
  /** The points that the player has just won or lost, such as "+5". */
  plusPoints: ViewStyle;
  plusPointsRow: ViewStyle;
}

/** Returns the style of a view with these offsets, which are in design units. */
const placedAt = (place: { top?: number; bottom?: number; left?: number; right?: number }): ViewStyle => ({
  position: 'absolute',
  ...Object.fromEntries(Object.entries(place).map(([side, offset]) => [side, normalize(offset)])),
});

const square = (size: number): Size => ({ height: normalize(size), width: normalize(size) });
const disc = (size: number): ViewStyle => ({ ...square(size), borderRadius: normalize(size / 2) });

const userDice = { progressContainer: square(66), ...dieImages(32) };
const opponentDice = { progressContainer: square(45), ...dieImages(24) };

function dieImages(size: number) {
  const image = square(size);
  return { backgroundImage: image, diceTapStyle: image, diceRollAnimationStyle: image };
}

const avatar = { profileImageStyle: square(50) };
const upsideDown: ViewStyle = { transform: [{ rotate: '180deg' }] };
const leftToRight: ViewStyle = { flexDirection: 'row' };
const rightToLeft: ViewStyle = { flexDirection: 'row-reverse' };

/** The avatar is at the bottom, name and lives are above it, and the points at the top. */
const bottomSeat = {
  ...avatar,
  playerName: placedAt({ bottom: 48 }),
  playerLife: placedAt({ bottom: 27 }),
  pointsContainer: placedAt({ top: 2 }),
  profileGradientStyle: {},
  moverContainer: placedAt({ bottom: -55 }),
};

/** The same layout upside down. */
const topSeat = {
  ...avatar,
  ...opponentDice,
  diceContainerBg: { ...disc(50), ...placedAt({ top: -30 }), zIndex: 5 },
  profileImageContainerStyle: placedAt({ top: -30 }),
  playerName: placedAt({ top: 23 }),
  playerLife: placedAt({ top: 44 }),
  pointsContainer: placedAt({ top: 60 }),
  profileGradientContainer: placedAt({ top: -15 }),
  profileGradientStyle: upsideDown,
  moverContainer: placedAt({ top: -52 }),
  plusPoints: { ...placedAt({ right: 7, bottom: 8 }), width: '90%' as const },
};

/** The layout of each seat: 1 bottom left (the user of this device), 2 top left, 3 top right, 4 bottom right. */
export const gameTableProfileViewType: Readonly<Record<Quadrant, SeatLayout>> = {
  1: {
    ...bottomSeat,
    ...userDice,
    diceContainerBg: disc(66),
    profileImageContainerStyle: { ...placedAt({ bottom: -30 }), zIndex: 5 },
    profileGradientContainer: placedAt({ top: 20 }),
    plusPoints: { ...placedAt({ right: 7, top: 44 }), width: '90%' },
    plusPointsRow: leftToRight,
  },
  2: {
    ...topSeat,
    emptyProfile: { ...disc(50), ...placedAt({ top: -30 }) },
    plusPointsRow: leftToRight,
  },
  3: { ...topSeat, plusPointsRow: rightToLeft },
  4: {
    ...bottomSeat,
    ...opponentDice,
    diceContainerBg: { ...disc(50), ...placedAt({ bottom: -30 }), zIndex: 5 },
    emptyProfile: { ...disc(50), ...placedAt({ bottom: -30 }) },
    profileImageContainerStyle: placedAt({ bottom: -30 }),
    profileGradientContainer: placedAt({ top: 30 }),
    plusPoints: { ...placedAt({ left: 7, top: 44 }), width: '90%' },
    plusPointsRow: rightToLeft,
  },
};
