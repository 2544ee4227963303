import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';

/** The line "Or Select a Pack" between the amount field and the packs. */
export const PacksHeader = ({ isDimmed }: { isDimmed: boolean }) => (
  <View style={styles.header}>
    <View style={styles.line} />
    <TXText type={fontType.BC_12} color={isDimmed ? THEME.faintText : THEME.supportingText}>
      {languagesJson.getValue('addCash', 'orSelectPack')}
    </TXText>
    <View style={styles.line} />
  </View>
);

const styles = StyleSheet.create({
  header: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), marginBottom: normalize(8) },
  line: { backgroundColor: THEME.line, flex: 1, height: 1 },
});
