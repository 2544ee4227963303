import { LinearGradient } from 'expo-linear-gradient';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { normalize } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { Z_LEVELS } from '../zLevels';

interface NetworkToastBaseComponentProps {
  icon: ImageSource | undefined;
  text: string;
  color: string;
  /** May be animated. */
  bandStyle?: ComponentProps<typeof Animated.View>['style'];
}

/** A band at the top of the table, above the board. */
export function NetworkToastBaseComponent({ icon, text, color, bandStyle }: NetworkToastBaseComponentProps) {
  const { GameBoardTop, CellWidth } = gameTableVariables;
  return (
    <LinearGradient
      colors={[COLORS.Black7, COLORS.Transparent]}
      style={[styles.shade, { minHeight: GameBoardTop - CellWidth }]}
    >
      <Animated.View role="alert" style={[styles.band, { backgroundColor: color }, bandStyle]}>
        <Image source={icon} width={ICON} height={ICON} />
        <Text fontSize={12} weight="medium" flex={1}>
          {text}
        </Text>
      </Animated.View>
    </LinearGradient>
  );
}

const ICON = normalize(24);

const styles = StyleSheet.create({
  shade: {
    justifyContent: 'flex-end',
    left: 0,
    paddingHorizontal: normalize(20),
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
    top: 0,
    zIndex: Z_LEVELS.toasts,
  },
  band: {
    alignItems: 'center',
    borderRadius: normalize(12),
    flexDirection: 'row',
    gap: normalize(10),
    paddingHorizontal: normalize(14),
    paddingVertical: normalize(8),
  },
});
