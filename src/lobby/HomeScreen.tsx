import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { actionCreator, getCommaSeparatedNumber, navigate, normalize } from '@/platform';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store, useShallowSelector } from '@/src/core/store';
import { linkedBattleURL } from '@/src/gameTable/tableLink';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { PlayChoice } from './PlayChoice';

const { profileActions, authActions } = actionCreator;

const openTable = (battleURL: string) => navigate(ROUTE_NAMES.GameTable, { battleURL });

async function followLink() {
  const battleURL = await linkedBattleURL();
  if (battleURL) openTable(battleURL);
}

/** Who is signed in, with what money, and a match to play. */
export default function HomeScreen() {
  const name = useShallowSelector((state) => state.profileStore.displayName);
  const balances = useShallowSelector(({ profileStore }) => ({
    Deposit: profileStore.depositBalance,
    Winnings: profileStore.withdrawableBalance,
    Bonus: profileStore.bonusBalance,
  }));
  const total = useShallowSelector((state) => state.profileStore.totalBalance);
  const insets = useSafeAreaInsets();
  useEffect(() => {
    store.dispatch(profileActions.fetchCashProfileDataAction());
    void followLink();
  }, []);
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.content, { paddingTop: insets.top + normalize(20) }]}
    >
      <View style={styles.header}>
        <Text role="heading" fontSize={20} weight="semibold" numberOfLines={1} flex={1}>
          {name}
        </Text>
        <Text fontSize={20} weight="bold" aria-label="Total balance">
          {getCommaSeparatedNumber(total)}
        </Text>
      </View>
      <View style={styles.balances}>
        {Object.entries(balances).map(([label, amount]) => (
          <View key={label} style={styles.balance}>
            <Text fontSize={11} color={DEFAULT_LOBBY_THEME.text.secondary}>
              {label}
            </Text>
            <Text fontSize={14} weight="semibold">
              {getCommaSeparatedNumber(amount)}
            </Text>
          </View>
        ))}
      </View>
      <PlayChoice onTable={openTable} />
      <TouchableView style={styles.logOut} onPress={() => store.dispatch(authActions.logoutUser())}>
        <Text fontSize={14} color={DEFAULT_LOBBY_THEME.text.secondary}>
          Log out
        </Text>
      </TouchableView>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: DEFAULT_LOBBY_THEME.lobby.main_lobby_background, flex: 1 },
  content: { flexGrow: 1, gap: normalize(20), padding: normalize(20) },
  header: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
  balances: { flexDirection: 'row', gap: normalize(8) },
  balance: {
    backgroundColor: DEFAULT_LOBBY_THEME.lobby.background,
    borderRadius: normalize(12),
    flex: 1,
    padding: normalize(10),
  },
  logOut: { alignItems: 'center', justifyContent: 'center', marginTop: 'auto', minHeight: 48 },
});
