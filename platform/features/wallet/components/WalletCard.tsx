import { LinearGradient } from 'expo-linear-gradient';
import { Children, Fragment, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';

interface Props {
  title?: string;
  /** Each child is a row. */
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A card in the wallet that lists balances, separated by lines. */
export const WalletCard = ({ title, children, style }: Props) => (
  <LinearGradient colors={GRADIENTS.walletCard} style={[styles.card, style]}>
    {title && <WalletHeading>{title}</WalletHeading>}
    {Children.toArray(children).map((row, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: rows do not change their places.
      <Fragment key={index}>
        {index > 0 && <View style={styles.line} />}
        {row}
      </Fragment>
    ))}
  </LinearGradient>
);

export const WalletHeading = ({ children }: { children: string }) => (
  <TXText
    role="heading"
    type={fontType.BC_12}
    weight={FONTS.medium}
    color={THEME.supportingText}
    style={styles.heading}
  >
    {children}
  </TXText>
);

/** A balance, with its button on the right. */
export const WalletRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  card: {
    borderColor: THEME.line,
    borderRadius: normalize(16),
    borderWidth: 1,
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(4),
  },
  heading: { marginTop: normalize(8) },
  line: { backgroundColor: THEME.line, height: 1 },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(8), minHeight: normalize(72) },
});
