import { StyleSheet, View } from 'react-native';
import { useFetched } from '@/platform/core/http/useFetched';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Image } from '@/platform/ui/Image';
import { Screen } from '@/platform/ui/Screen';
import { VODLogo } from '@/platform/ui/VODLogo';
import { ContactSupport } from './ContactSupport';
import { type Deal, type GameRecord, getMyGamesDetails } from './calls';
import { FeedbackMessage } from './FeedbackMessage';
import { GAME_SPORT, GAME_TAB, type GameTab, MY_GAMES_VARIANT } from './gameTables';
import { netAmount, titleOf } from './gameTexts';
import { TableDetails } from './TableDetails';

const text = textsOf('gameDetails');
const { RUMMY_POOL, RUMMY_DEALS } = MY_GAMES_VARIANT;

/** The screen with the details of a finished game: its result, what was paid and won, and a button for support. */
export function GameDetails({ route, navigation }: ScreenProps<'MyGamesDetails'>) {
  const { gameData, gameType, gameName } = route.params;
  const deals = useDeals(gameData, gameType);
  return (
    <Screen
      title={titleOf(gameData)}
      onBack={navigation.goBack}
      footer={<ContactSupport game={gameData} gameType={gameType} gameName={gameName} />}
    >
      <Summary game={gameData} />
      <TableDetails game={gameData} />
      {deals.length > 0 && (
        <View style={styles.card}>
          <TXText role="heading" type={fontType.BC_14} weight={FONTS.semiBold}>
            {text(gameType === GAME_TAB.POKER ? 'handDetails' : 'gameDetails')}
          </TXText>
          {deals.map(({ gameid, netamount = 0 }) => (
            <View key={gameid}>
              <TXText type={fontType.BC_14} color={netamount > 0 ? THEME.success : THEME.text}>
                {netAmount(netamount)}
              </TXText>
              <TXText type={fontType.BC_12} color={THEME.supportingText}>
                {gameid}
              </TXText>
            </View>
          ))}
        </View>
      )}
      <FeedbackMessage gameName={gameName} />
    </Screen>
  );
}

/** Loads the deals of a rummy game or the hands of a poker game. */
function useDeals({ id, sport_variant_id }: GameRecord, gameType: GameTab): Deal[] {
  const sport = GAME_SPORT[gameType];
  const hidesDeals =
    gameType === GAME_TAB.CASUAL_GAME || sport_variant_id === RUMMY_POOL || sport_variant_id === RUMMY_DEALS;
  // If the deals are known, `useFetched` doesn't load them.
  const knownDeals = hidesDeals ? [] : undefined;
  const { fetched } = useFetched(async () => (sport ? getMyGamesDetails(id, sport) : []), knownDeals);
  return fetched.state === 'shown' ? fetched.value : [];
}

/** Returns "Won" or "Lost" if money was paid or won, otherwise "Battle Won" or "Battle Lost". */
function resultOf({ totalbuyin, totalwinnings, vodWon = 0, haswon }: GameRecord) {
  if (totalbuyin || totalwinnings) return text(haswon ? 'hasWon' : 'hasLost');
  return text(haswon || vodWon > 0 ? 'battleWon' : 'battleLost');
}

/** The result in large letters: "+ ₹40 Won + 5" and a coin means that the player also won 5 discount credits. */
function Summary({ game }: { game: GameRecord }) {
  const { totalbuyin = 0, netwinnings = 0, haswon, vodWon = 0, img } = game;
  return (
    <View style={styles.summary}>
      <View style={styles.result}>
        {totalbuyin > 0 && (
          <TXText type={fontType.BC_20} weight={FONTS.semiBold} color={haswon ? THEME.success : THEME.text}>
            {`${netAmount(netwinnings)} `}
          </TXText>
        )}
        <TXText type={fontType.BC_20} weight={FONTS.semiBold}>
          {resultOf(game)}
        </TXText>
        {vodWon > 0 && (
          <>
            <TXText type={fontType.BC_20} weight={FONTS.semiBold}>{` + ${vodWon} `}</TXText>
            <VODLogo />
          </>
        )}
      </View>
      <Image source={{ uri: img }} style={styles.picture} />
    </View>
  );
}

const styles = StyleSheet.create({
  summary: {
    alignItems: 'center',
    borderBottomColor: THEME.line,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: normalize(12),
    paddingBottom: normalize(12),
  },
  result: { alignItems: 'center', flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  picture: { height: normalize(48), width: normalize(48) },
  card: { backgroundColor: THEME.card, borderRadius: normalize(16), gap: normalize(12), padding: normalize(16) },
});
