import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { TXLinkText } from '@/platform/core/theme/TXLinkText';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon, type IconName } from '@/platform/ui/Icon';

interface Props {
  name: string;
  /** In rupees. Negative for a deduction. The row is hidden if this is 0 or missing. */
  value?: number;
  /** An icon that shows the state of this part of the withdrawal, such as a green tick. */
  mark?: { icon: IconName; color: string };
  /** Greys out a row that only explains another one. Deductions are red anyway. */
  isDim?: boolean;
  onShowCalculation?: () => void;
}

export function SummaryRow({ name, value, mark, isDim, onShowCalculation }: Props) {
  if (!value) return null;
  const color = value < 0 ? THEME.danger : isDim ? THEME.supportingText : THEME.text;
  return (
    <View style={styles.row}>
      {mark && (
        <View style={styles.mark}>
          <Icon name={mark.icon} size={normalize(16)} color={mark.color} />
        </View>
      )}
      <View style={styles.name}>
        <TXText type={fontType.BC_14} color={color}>
          {name}
        </TXText>
        {onShowCalculation && (
          <TXLinkText type={fontType.BC_12} color={THEME.success} onPress={onShowCalculation} style={styles.link}>
            {languagesJson.getValue('tds', 'showCalculation')}
          </TXLinkText>
        )}
      </View>
      <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={color}>
        {value < 0 && '-'}
        {getCommaSeparatedNumber(value)}
      </TXText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: normalize(8) },
  mark: { marginTop: normalize(3) },
  name: { flex: 1 },
  link: { alignSelf: 'flex-start', paddingVertical: normalize(6), textDecorationLine: 'underline' },
});
