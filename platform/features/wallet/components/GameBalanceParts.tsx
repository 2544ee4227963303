import { StyleSheet, View } from 'react-native';
import { rupeeSymbol } from '@/platform/core/constants';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';

interface Props {
  gameBalance: string;
  depositBalance: string;
}

/** The tooltip of the GST wallet that lists the parts of the "player game balance": game balance and deposits. */
export const GameBalanceParts = ({ gameBalance, depositBalance }: Props) => (
  <View style={styles.box}>
    <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.onWhite.text}>
      {languagesJson.getValue('myWallet', 'playerGameBalance')}
    </TXText>
    <Part name="Game Balance" amount={gameBalance} />
    <Part name="Deposit Balance" amount={depositBalance} />
  </View>
);

const Part = ({ name, amount }: { name: string; amount: string }) => (
  <View style={styles.part}>
    <TXText type={fontType.BC_12} color={THEME.onWhite.supportingText}>
      {name}
    </TXText>
    <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.onWhite.text}>
      {rupeeSymbol}
      {amount}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  box: {
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(12),
    gap: normalize(8),
    padding: normalize(12),
    width: normalize(220),
  },
  part: { flexDirection: 'row', justifyContent: 'space-between' },
});
