/*
 * Shows a fixed list of claims side by side inside the shared settings frame. `REASONS` holds the
 * content, and the component turns its entries into columns of an icon, a bold line and a paler
 * line. There is no state; closing is left to `SettingsModal`.
 */
import { StyleSheet, View } from 'react-native';
import { type DialogProps, normalize } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
import { GAME_TABLE_SETTING } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { SETTINGS_COMPONENETS } from './SETTINGS_COMPONENETS';
import { SettingsModal } from './SettingsModal';

const { FAIR_PLAY, ISO, INSTANT_WITHDRAWAL, TRUSTED_USER } = GAME_TABLE_SETTING.SECURITY;

/**
 * The first line also serves as the React key of its column, so it must differ between entries.
 * The order here is the order on screen, from left to right.
 */
const REASONS: { image: ImageSource; lines: [string, string] }[] = [
  { image: FAIR_PLAY, lines: ['100% Secure', 'Fair Play Policy'] },
  { image: ISO, lines: ['ISO Certified', 'Company'] },
  { image: INSTANT_WITHDRAWAL, lines: ['Instant', 'Withdrawal'] },
  { image: TRUSTED_USER, lines: ['10 Lakhs+', 'Trusted User'] },
];

/** The settings panel that says why players can trust the game. */
export const Security = ({ onClose }: DialogProps) => (
  <SettingsModal type={SETTINGS_COMPONENETS.SECURITY} onClose={onClose}>
    <View style={styles.row}>
      {REASONS.map(({ image, lines: [first, second] }) => (
        <View key={first} style={styles.reason}>
          <Image source={image} width={normalize(30)} height={normalize(30)} />
          <Text fontSize={11} weight="semibold" textAlign="center" style={styles.first}>
            {first}
          </Text>
          <Text fontSize={10} color={COLORS.White7} textAlign="center">
            {second}
          </Text>
        </View>
      ))}
    </View>
  </SettingsModal>
);

/**
 * `space-between` puts the outer columns at the edges of the card and shares out the remaining
 * width. The row does not wrap, so a further entry or a longer line narrows the gaps.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', marginTop: normalize(16) },
  reason: { alignItems: 'center' },
  first: { marginTop: normalize(6) },
});
