import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

/** The button "All Transactions" beside the total balance. */
export const TransactionsChip = ({ hasArrow, onPress }: { hasArrow?: boolean; onPress: () => void }) => (
  <OpacitySurface onPress={onPress} style={styles.touch}>
    <View style={styles.chip}>
      <TXText type={fontType.BC_12} weight={FONTS.medium}>
        {languagesJson.getValue('myWallet', 'allTxn')}
      </TXText>
      {hasArrow && <Icon name="caret-right" size={normalize(14)} />}
    </View>
  </OpacitySurface>
);

const styles = StyleSheet.create({
  touch: { justifyContent: 'center', minHeight: normalize(48) },
  chip: {
    alignItems: 'center',
    backgroundColor: THEME.field,
    borderColor: THEME.fieldLine,
    borderRadius: normalize(10),
    borderWidth: 1,
    flexDirection: 'row',
    gap: normalize(4),
    paddingHorizontal: normalize(12),
    paddingVertical: normalize(8),
  },
});
