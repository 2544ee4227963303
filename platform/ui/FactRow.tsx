import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from './Icon';
import { OpacitySurface } from './OpacitySurface';
import { VODLogo } from './VODLogo';

interface Props {
  title: string;
  text?: string;
  value?: string;
  /** The value is in discount credits, not in rupees. */
  isCredits?: boolean;
  /** There is more to see of it. */
  onPress?: () => void;
}

/** A line of a list: what it is, and at the right how much. */
export function FactRow({ title, text, value, isCredits, onPress }: Props) {
  const row = (
    <View style={styles.row}>
      <View style={styles.texts}>
        <View style={styles.title}>
          <TXText type={fontType.BC_14}>{title}</TXText>
          {onPress && <Icon name="caret-right" size={normalize(12)} color={THEME.supportingText} />}
        </View>
        {text ? (
          <TXText type={fontType.BC_12} color={THEME.supportingText}>
            {text}
          </TXText>
        ) : null}
      </View>
      <View style={styles.value}>
        <TXText type={fontType.BC_14} weight={FONTS.semiBold} style={styles.valueText}>
          {value}
        </TXText>
        {isCredits && <VODLogo />}
      </View>
    </View>
  );
  return onPress ? <OpacitySurface onPress={onPress}>{row}</OpacitySurface> : row;
}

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
  title: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
  value: { alignItems: 'center', flexDirection: 'row', gap: normalize(4), maxWidth: '60%' },
  valueText: { flexShrink: 1, textAlign: 'right' },
});
