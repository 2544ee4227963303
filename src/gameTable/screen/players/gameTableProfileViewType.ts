import type { ViewStyle } from 'react-native';
import { normalize } from '@/platform';
import type { Quadrant } from '../../engine/GameTableState';

interface Size {
  height: number;
  width: number;
}

/** The layout of a player's card, by seat. Offsets are relative to the card, or to the die's box for its parts. */
interface SeatLayout {
  /** The die's round box. The player's own die is below the board, not on the card. */
  diceContainerBg: ViewStyle;
  progressContainer: Size;
  backgroundImage: Size;
  diceTapStyle: Size;
  diceRollAnimationStyle: Size;
  /** The disc of an empty seat. */
  emptyProfile?: ViewStyle;
  profileImageContainerStyle: ViewStyle;
  profileImageStyle: Size;
  playerName: ViewStyle;
  playerLife: ViewStyle;
  pointsContainer: ViewStyle;
  profileGradientContainer: ViewStyle;
  profileGradientStyle: ViewStyle;
  moverContainer: ViewStyle;
  plusPoints: ViewStyle;
  plusPointsRow: ViewStyle;
}

/** Takes offsets in design units and returns the style for this screen. */
const at = (place: { top?: number; bottom?: number; left?: number; right?: number }): ViewStyle => ({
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
const turned: ViewStyle = { transform: [{ rotate: '180deg' }] };
const leftToRight: ViewStyle = { flexDirection: 'row' };
const rightToLeft: ViewStyle = { flexDirection: 'row-reverse' };

/** The avatar is at the bottom, name and lives are above it, and the points at the top. */
const bottomSeat = {
  ...avatar,
  playerName: at({ bottom: 48 }),
  playerLife: at({ bottom: 27 }),
  pointsContainer: at({ top: 2 }),
  profileGradientStyle: {},
  moverContainer: at({ bottom: -55 }),
};

/** The same layout upside down. */
const topSeat = {
  ...avatar,
  ...opponentDice,
  diceContainerBg: { ...disc(50), ...at({ top: -30 }), zIndex: 5 },
  profileImageContainerStyle: at({ top: -30 }),
  playerName: at({ top: 23 }),
  playerLife: at({ top: 44 }),
  pointsContainer: at({ top: 60 }),
  profileGradientContainer: at({ top: -15 }),
  profileGradientStyle: turned,
  moverContainer: at({ top: -52 }),
  plusPoints: { ...at({ right: 7, bottom: 8 }), width: '90%' as const },
};

export const gameTableProfileViewType: Readonly<Record<Quadrant, SeatLayout>> = {
  1: {
    ...bottomSeat,
    ...userDice,
    diceContainerBg: disc(66),
    profileImageContainerStyle: { ...at({ bottom: -30 }), zIndex: 5 },
    profileGradientContainer: at({ top: 20 }),
    plusPoints: { ...at({ right: 7, top: 44 }), width: '90%' },
    plusPointsRow: leftToRight,
  },
  2: {
    ...topSeat,
    emptyProfile: { ...disc(50), ...at({ top: -30 }) },
    plusPointsRow: leftToRight,
  },
  3: { ...topSeat, plusPointsRow: rightToLeft },
  4: {
    ...bottomSeat,
    ...opponentDice,
    diceContainerBg: { ...disc(50), ...at({ bottom: -30 }), zIndex: 5 },
    emptyProfile: { ...disc(50), ...at({ bottom: -30 }) },
    profileImageContainerStyle: at({ bottom: -30 }),
    profileGradientContainer: at({ top: 30 }),
    plusPoints: { ...at({ left: 7, top: 44 }), width: '90%' },
    plusPointsRow: rightToLeft,
  },
};
