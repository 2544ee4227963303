import { useFocusEffect } from '@react-navigation/native';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  actionCreator,
  getCommaSeparatedNumber,
  navigate,
  normalize,
  ResponsibleGamingProvider,
  refreshMoney,
  useMoney,
} from '@/platform';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store, useShallowSelector } from '@/src/core/store';
import { linkedBattleURL } from '@/src/gameTable/tableLink';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { PlainLists } from './PlainLists';
import { PlayChoice } from './PlayChoice';

const { authActions } = actionCreator;

/** All that the total is made of. */
const PURSES = {
  Deposit: 'depositBalance',
  Winnings: 'withdrawableBalance',
  Bonus: 'bonusBalance',
  Extra: 'instantCash',
} as const;

const PURSE_HEIGHT = normalize(58);

const openTable = (battleURL: string) => navigate(ROUTE_NAMES.GameTable, { battleURL });

async function followLink() {
  const battleURL = await linkedBattleURL();
  if (battleURL) openTable(battleURL);
}

/** Who is signed in, with what money, and a match to play. */
export default function HomeScreen() {
  const name = useShallowSelector((state) => state.profileStore.displayName);
  const money = useMoney();
  const insets = useSafeAreaInsets();
  useFocusEffect(ResponsibleGamingProvider.handleTimeLimitReachedPopUp);
  useEffect(() => {
    void refreshMoney();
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
        {money.state === 'known' && (
          <Text fontSize={20} weight="bold" aria-label="Total balance">
            {getCommaSeparatedNumber(money.totalBalance)}
          </Text>
        )}
      </View>
      {money.state === 'failed' ? (
        <TouchableView style={styles.failed} onPress={() => void refreshMoney()}>
          <Text fontSize={14}>Your money could not be loaded.</Text>
          <Text fontSize={14} weight="semibold" color={DEFAULT_LOBBY_THEME.lobby.variant_selector_toggle}>
            Retry
          </Text>
        </TouchableView>
      ) : (
        <View style={styles.balances} aria-busy={money.state === 'unknown'}>
          {Object.entries(PURSES).map(([label, purse]) => (
            <View key={label} style={styles.balance}>
              <Text fontSize={11} color={DEFAULT_LOBBY_THEME.text.secondary} numberOfLines={1}>
                {label}
              </Text>
              <Text fontSize={14} weight="semibold" numberOfLines={1}>
                {money.state === 'known' ? getCommaSeparatedNumber(money[purse]) : '…'}
              </Text>
            </View>
          ))}
        </View>
      )}
      <PlayChoice onTable={openTable} />
      <PlainLists />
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
    height: PURSE_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: normalize(10),
  },
  failed: {
    alignItems: 'center',
    backgroundColor: DEFAULT_LOBBY_THEME.lobby.background,
    borderRadius: normalize(12),
    flexDirection: 'row',
    gap: normalize(8),
    justifyContent: 'center',
    height: PURSE_HEIGHT,
    paddingHorizontal: normalize(10),
  },
  logOut: { alignItems: 'center', justifyContent: 'center', marginTop: 'auto', minHeight: 48 },
});
