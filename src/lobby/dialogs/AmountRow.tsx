import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getCommaSeparatedNumber, normalize } from '@/platform';
import type { ImageSource } from '@/src/images/ImageSource';
import { CreditCoin } from '@/src/ui/CreditCoin';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';

interface Props {
  icon?: ImageSource;
  label: string;
  /** An amount as text, or any other element. */
  children: ReactNode;
  color?: string;
}

/** A row in the dialogs about entry fees: a label on the left, and an amount on the right. */
export const AmountRow = ({ icon, label, children, color = COLORS.White }: Props) => (
  <View style={styles.row}>
    {icon && <Image source={icon} width={normalize(20)} height={normalize(20)} />}
    <Text fontSize={14} flex={1} color={color}>
      {label}
    </Text>
    {typeof children === 'string' ? (
      <Text fontSize={14} weight="semibold" color={color}>
        {children}
      </Text>
    ) : (
      children
    )}
  </View>
);

/** An amount of discount credits, with their icon instead of a currency sign. */
export const Credits = ({ amount, color }: { amount: number; color?: string }) => (
  <View style={styles.credits}>
    <Text fontSize={14} weight="semibold" color={color}>
      {getCommaSeparatedNumber(amount, false)}
    </Text>
    <CreditCoin size={normalize(16)} />
  </View>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(10), minHeight: normalize(36) },
  credits: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
});
