import { StyleSheet, View } from 'react-native';
import { refreshMoney, useMoney } from '@/platform/core/profile/money';
import type { Balances } from '@/platform/core/profile/ProfileState';
import { THEME } from '@/platform/core/theme/THEME';
import { TXText, type TXTextProps } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Shimmer } from './Shimmer';

interface Props extends Omit<TXTextProps, 'children'> {
  balance: keyof Balances;
  format?: (amount: number) => string;
}

/** One of the player's balances. Shows a placeholder until it has loaded, and a retry button if that failed. */
export function MoneyText({ balance, format = getCommaSeparatedNumber, ...textProps }: Props) {
  const money = useMoney();
  // A balance that is missing from the response is 0.
  if (money.state === 'known') return <TXText {...textProps}>{format(money[balance] ?? 0)}</TXText>;
  if (money.state === 'failed') {
    return (
      <TXText {...textProps} role="button" color={THEME.accent} onPress={() => void refreshMoney()}>
        {languagesJson.getValue('noInternet', 'retry')}
      </TXText>
    );
  }
  return (
    <View aria-hidden style={styles.place}>
      {/* As wide as the amount is likely to be. */}
      <TXText {...textProps} color="transparent">
        {format(1_000)}
      </TXText>
      <Shimmer height="100%" width="100%" containerStyle={StyleSheet.absoluteFill} style={styles.rounded} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { alignSelf: 'flex-start' },
  rounded: { borderRadius: 4 },
});
