/*
 * Lays a nearly opaque backdrop over the table and puts a small icon and a bordered label on top
 * of it. `ModalScreen` gets no press handler and `onClose` is not taken from the props, so nothing
 * in here can dismiss the dialog. A caller may pass its own text.
 */
import { StyleSheet, View } from 'react-native';
import { type DialogProps, normalize } from '@/platform';
import { ping } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { GAME_TABLE } from '@/src/ui/texts/GAME_TABLE';
import { COLORS } from '@/src/ui/theme/COLORS';
import { ModalScreen } from './ModalScreen';

/** A dialog that warns of a slow connection. Stays until another dialog replaces it. Not opened anywhere yet. */
export const PoorInternet = ({ data: { text = GAME_TABLE.poorInternetModal } }: DialogProps<{ text?: string }>) => (
  <ModalScreen backdropOpacity={0.85} style={styles.corner}>
    <View role="alert" style={styles.row}>
      <Image source={ping.RECONN} width={normalize(16)} height={normalize(16)} />
      <View style={styles.tag}>
        <Text fontSize={10} weight="medium" fontType="secondary">
          {text}
        </Text>
      </View>
    </View>
  </ModalScreen>
);

/**
 * `corner` lands on the content view of `ModalScreen`, which fills the screen, so `flex-end`
 * pushes the row down to the bottom edge.
 */
const styles = StyleSheet.create({
  corner: { justifyContent: 'flex-end', padding: normalize(16) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(6) },
  tag: {
    borderColor: COLORS.Red1,
    borderRadius: normalize(6),
    borderWidth: 1,
    paddingHorizontal: normalize(8),
    paddingVertical: normalize(2),
  },
});
