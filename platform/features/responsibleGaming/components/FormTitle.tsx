import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

interface Props {
  title: string;
  /** Clears the form without storing anything. */
  onClear: () => void;
  hasNothingToClear: boolean;
}

/** The title of a form for limits, with a button that clears the form. */
export const FormTitle = ({ title, onClear, hasNothingToClear }: Props) => (
  <View style={styles.row}>
    <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold} style={styles.title}>
      {title}
    </TXText>
    <OpacitySurface
      disabled={hasNothingToClear}
      onPress={onClear}
      style={[styles.clear, hasNothingToClear && styles.disabled]}
    >
      <TXText type={fontType.BC_13} weight={FONTS.medium} color={THEME.accent} style={styles.link}>
        {languagesJson.getValue('responsibleGaming', 'clearLimit')}
      </TXText>
    </OpacitySurface>
  </View>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
  title: { flex: 1 },
  clear: { justifyContent: 'center', minHeight: 48 },
  disabled: { opacity: 0.5 },
  link: { textDecorationLine: 'underline' },
});
