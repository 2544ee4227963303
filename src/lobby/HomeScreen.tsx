import { useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { actionCreator, COLORS, FONTS, fontType, getFormattedRupeeAmount, normalize, TXText } from '@/platform';
import { store, useShallowSelector } from '@/src/app/store';

const { profileActions, authActions } = actionCreator;

const rupees = (amount: number) => `₹${getFormattedRupeeAmount(amount, 'COMMA_SEPARATED_NUMBERS')}`;

/** Who is signed in, with what money. */
export default function HomeScreen() {
  const name = useShallowSelector((state) => state.profileStore.displayName);
  const balances = useShallowSelector(({ profileStore }) => ({
    'Total balance': profileStore.totalBalance,
    Deposit: profileStore.depositBalance,
    Winnings: profileStore.withdrawableBalance,
    Bonus: profileStore.bonusBalance,
  }));
  useEffect(() => {
    store.dispatch(profileActions.fetchHamburgerProfileDataAction());
    store.dispatch(profileActions.fetchCashProfileDataAction());
  }, []);
  return (
    <View style={styles.page}>
      <TXText role="heading" type={fontType.BC_26} weight={FONTS.semiBold}>
        {name}
      </TXText>
      <View style={styles.card}>
        {Object.entries(balances).map(([label, amount]) => (
          <View key={label} style={styles.row}>
            <TXText type={fontType.BC_16}>{label}</TXText>
            <TXText type={fontType.BC_16} weight={FONTS.semiBold}>
              {rupees(amount)}
            </TXText>
          </View>
        ))}
      </View>
      <Pressable role="button" style={styles.button} onPress={() => store.dispatch(authActions.logoutUser())}>
        <TXText type={fontType.BC_16} weight={FONTS.semiBold}>
          Log out
        </TXText>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: COLORS.BG, flex: 1, gap: normalize(20), justifyContent: 'center', padding: normalize(24) },
  card: { backgroundColor: COLORS.white17, borderRadius: normalize(12), padding: normalize(16) },
  row: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: normalize(8) },
  button: {
    alignItems: 'center',
    backgroundColor: COLORS.green1,
    borderRadius: normalize(24),
    justifyContent: 'center',
    minHeight: 48,
  },
});
