import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { guardPress } from '@/device/doubleTap';
import { useFocusWhileOpen } from '@/device/screenReader';
import { DoubleTapGuard } from '@/platform';
import { OWN_DIE_ID } from '../screen/dice/OWN_DIE_ID';

interface Props {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  backdropOpacity?: number;
  /** Without it, a tap outside the content does nothing. */
  onBackdropPress?: () => void;
}

/** The dark backdrop of the table's dialogs, which covers the whole table. The dialog is passed as `children`. */
export const ModalScreen = ({ children, style, backdropOpacity = 0.5, onBackdropPress }: Props) => (
  <View ref={useFocusWhileOpen(OWN_DIE_ID)} role="dialog" aria-modal style={styles.page}>
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={guardPress(onBackdropPress)}
      // The transparency is in the colour: iOS sends no touches to a view that is itself transparent.
      style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(0, 0, 0, ${backdropOpacity})` }]}
    />
    <View style={[styles.content, style]}>{children}</View>
    {/* Briefly blocks the place of the last tap: the second tap of a double tap must not press what has appeared there. */}
    <DoubleTapGuard atLastTap />
  </View>
);

const styles = StyleSheet.create({
  page: StyleSheet.absoluteFill,
  content: { flex: 1, pointerEvents: 'box-none' },
});
