import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { meant } from '@/device/doubleTap';
import { DoubleTapGuard } from '@/platform';
import { COLORS } from '@/src/ui/theme/COLORS';

interface Props {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  backdropOpacity?: number;
  /** Without it a tap beside the content does nothing. */
  onBackdropPress?: () => void;
}

/** Lies over the whole table from its first draw on. It leaves the back key to its dialog. */
export const ModalScreen = ({ children, style, backdropOpacity = 0.5, onBackdropPress }: Props) => (
  <View aria-modal style={styles.page}>
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={meant(onBackdropPress)}
      style={[styles.backdrop, { opacity: backdropOpacity }]}
    />
    <View style={[styles.content, style]}>{children}</View>
    <DoubleTapGuard atLastTap />
  </View>
);

const styles = StyleSheet.create({
  page: StyleSheet.absoluteFill,
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: COLORS.Black },
  content: { flex: 1, pointerEvents: 'box-none' },
});
