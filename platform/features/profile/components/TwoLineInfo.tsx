import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { StatIcon, type StatIconName } from './statIcons';

interface Props {
  /** The value, in the first line. "#dc#" is shown as the coin of the discount credits. */
  title: string | number;
  label: string;
  type?: StatIconName;
  /** Uses light text, for a dark card. */
  isLight?: boolean;
  customStyle?: StyleProp<ViewStyle>;
}

/** One of the profile's statistics: a value above its label, such as "₹250" above "Winnings". */
export const TwoLineInfo = ({ title, label, type, isLight, customStyle }: Props) => (
  <View style={[styles.row, customStyle]}>
    {type && <StatIcon name={type} />}
    <View style={styles.texts}>
      <TextWithLogo
        text={String(title)}
        type={fontType.BC_14}
        weight={FONTS.semiBold}
        numberOfLines={1}
        textColor={isLight ? THEME.text : THEME.onWhite.text}
      />
      <TXText type={fontType.BC_10} color={isLight ? THEME.supportingText : THEME.onWhite.supportingText}>
        {label}
      </TXText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: normalize(8) },
  texts: { flexShrink: 1 },
});
