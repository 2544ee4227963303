import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';

interface Props {
  title: string;
  text?: string;
  value?: string;
}

/** A line of a list: what it is, and at the right how much. */
export const FactRow = ({ title, text, value }: Props) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <TXText type={fontType.BC_14}>{title}</TXText>
      {text ? (
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {text}
        </TXText>
      ) : null}
    </View>
    <TXText type={fontType.BC_14} weight={FONTS.semiBold} style={styles.value}>
      {value}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderBottomColor: THEME.line,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: normalize(12),
    minHeight: normalize(56),
    paddingBottom: normalize(12),
  },
  texts: { flex: 1 },
  value: { maxWidth: '60%', textAlign: 'right' },
});
