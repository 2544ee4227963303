/*
 * Renders one tournament of the lobby's list: a strip for a winner, a body with badge, start time,
 * prizes and status, and the action button below. The tournament record is handed down to small
 * components, which each pick the parts they need and cope with missing ones. A press on the body
 * or on the card around it opens the details, while the status line gets a callback that refreshes
 * the tournaments of the same gameid.
 */
import { StyleSheet, View } from 'react-native';
import { modifyToFormat, navigate, normalize, roundTo2 } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { lobbyImages } from '@/src/images/lobbyImages';
import { GradAngleView } from '@/src/ui/GradAngleView';
import { Image } from '@/src/ui/Image';
import { PrizeAmountWithType } from '@/src/ui/PrizeAmountWithType';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { DOT_STRING } from '@/src/ui/texts/UNICODE_SYMBOLS';
import { COLORS } from '@/src/ui/theme/COLORS';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { getGradColor } from '@/src/ui/theme/getGradColor';
import { TournamentCTA } from '../entry/TournamentCTA';
import { refreshTournaments } from '../pollTournaments';
import { TournamentStatusInfo } from './TournamentStatusInfo';

const THEME = DEFAULT_LOBBY_THEME.lobby.tournament;

interface Props {
  tournament: CasualTournament;
  gameid: number;
}

/** A tournament in the lobby's list. A tap opens its details. */
export function TournamentCard({ tournament, gameid }: Props) {
  // The route receives the id as a string, whatever type the record uses.
  const id = String(tournament.tournamentId);
  const name = tournament.desc?.name;
  // Shared by two nested touchables. The outer one catches presses on the strip and around the
  // action button but is hidden from accessibility; the inner one is what screen readers and
  // keyboards reach.
  const open = () => navigate(ROUTE_NAMES.TournamentCardDetail, { id, gameid });
  return (
    // Not a button, as it contains other buttons. Screen readers use those.
    <TouchableView
      role="none"
      accessible={false}
      focusable={false}
      testID={`tournament ${name}`}
      activeOpacity={0.8}
      onPress={open}
      style={styles.card}
    >
      <WonStrip userInfo={tournament.userInfo} />
      <TouchableView activeOpacity={0.8} onPress={open} style={styles.body}>
        <Row gravity="flex-start" style={styles.summary}>
          <Badge tournament={tournament} />
          <View style={styles.column}>
            <StartTime tournament={tournament} />
            <PrizePool tournament={tournament} />
            <Prizes tournament={tournament} />
          </View>
        </Row>
        <TournamentStatusInfo tournament={tournament} refresh={() => refreshTournaments(gameid)} />
      </TouchableView>
      <TournamentCTA tournament={tournament} />
    </TouchableView>
  );
}

export function WonStrip({ userInfo }: Pick<CasualTournament, 'userInfo'>) {
  // A missing userInfo, as well as a tournament that was not won, gives no strip.
  if (!userInfo?.isTournamentWinner) return null;
  // The icon's own gold would be invisible on the golden strip.
  const star = (
    <Image source={lobbyImages.stars} width={normalize(14)} height={normalize(14)} tintColor={THEME.default.won_text} />
  );
  // The same star element is placed on both sides, which is fine because React elements are
  // immutable descriptions.
  return (
    <Row contentGravity="center" style={styles.won}>
      {star}
      <Text fontSize={14} weight="semibold" color={THEME.default.won_text}>
        {`You've won ${roundTo2(userInfo.winAmount)}`}
      </Text>
      {star}
    </Row>
  );
}

/** Returns 15, or less if a word is too long for a line of the badge, which has room for six letters of that size. */
function badgeFontSize(name: string): number {
  // An empty name splits into one empty word of length 0; the division below then gives Infinity,
  // and the result is still 15.
  const longestWord = Math.max(...name.split(' ').map(({ length }) => length));
  // For "Daily Cup" the longest word has 5 letters, 90 / 5 = 18, so the cap of 15 applies. For
  // "Championship" with 12 letters it is 90 / 12 = 7.5.
  return Math.min(15, (6 * 15) / longestWord);
}

/**
 * Only the first space becomes a line break, so "Big Sunday Cup" turns into "Big" and "Sunday
 * Cup", and the second part wraps by itself if it is too wide. Text beyond three lines is cut off.
 */
function Badge({ tournament: { desc, prizeInfo } }: Pick<Props, 'tournament'>) {
  const name = desc?.name ?? '';
  return (
    <GradAngleView bgList={getGradColor(prizeInfo?.firstPrize)} style={styles.badge}>
      <View style={styles.outline}>
        <Image source={lobbyImages.stars} width={normalize(10)} height={normalize(10)} style={styles.star} />
        <Text fontSize={badgeFontSize(name)} textAlign="center" numberOfLines={3}>
          {name.replace(' ', '\n')}
        </Text>
      </View>
    </GradAngleView>
  );
}

/**
 * The start time arrives as text and must become a number before it is formatted. The condition
 * sits inside the Text element, so a missing time leaves the line empty beside its icon, and an
 * empty string is not rendered outside a Text, which React Native forbids.
 */
export const StartTime = ({ tournament: { scheduleInfo, isGuaranteed } }: Pick<Props, 'tournament'>) => (
  <Row contentGravity="flex-start" style={styles.start}>
    <Image source={lobbyImages.calendar} width={normalize(14)} height={normalize(14)} />
    <Text color={THEME.default.battle_date}>
      {scheduleInfo?.tournamentStartTime &&
        modifyToFormat(Number(scheduleInfo.tournamentStartTime), `DD MMM ${DOT_STRING} hh:mm a`)}
    </Text>
    {isGuaranteed && (
      <Text fontSize={8} color={THEME.guranteed_text} style={styles.guaranteed}>
        GUARANTEED
      </Text>
    )}
  </Row>
);

/**
 * Without prizeInfo the pool is shown as 0. The icon's style is separate from that of the first
 * prize because it has to match the larger font here.
 */
const PrizePool = ({ tournament: { prizeInfo, battleRewardType } }: Pick<Props, 'tournament'>) => (
  <Row contentGravity="flex-start">
    <PrizeAmountWithType
      prizePool={prizeInfo?.prizePool ?? 0}
      battleRewardType={battleRewardType}
      fontSize={24}
      weight="semibold"
      imageStyle={styles.poolCreditIcon}
    />
  </Row>
);

/**
 * The number of winners is optional: without winnersInfo the cup icon stays, but no text follows
 * it.
 */
const Prizes = ({ tournament: { prizeInfo, battleRewardType } }: Pick<Props, 'tournament'>) => (
  <Row contentGravity="flex-start" style={styles.prizes}>
    <Image source={lobbyImages.first} width={normalize(14)} height={normalize(14)} />
    <PrizeAmountWithType
      prizePool={prizeInfo?.firstPrize ?? 0}
      battleRewardType={battleRewardType}
      color={COLORS.White5}
      imageStyle={styles.firstPrizeCreditIcon}
    />
    {/* Doubles the gap between the first prize and the number of winners. */}
    <View />
    <Image source={lobbyImages.tournamentCup} width={normalize(14)} height={normalize(14)} />
    <Text color={COLORS.White5}>{prizeInfo?.winnersInfo && `${prizeInfo.winnersInfo} ${DEFAULT.winners}`}</Text>
  </Row>
);

/**
 * Together with the padding and borders, this sets the room that badgeFontSize counts on, so a
 * different size calls for a new letter count there. It must be defined before the styles, which
 * read it on load.
 */
const BADGE_SIZE = normalize(70);

/**
 * The card's hidden overflow clips the golden strip to the rounded corners. The body's
 * paddingBottom takes precedence over its general padding.
 */
const styles = StyleSheet.create({
  card: {
    backgroundColor: 'rgba(55, 36, 84, 0.6)',
    borderColor: COLORS.purple7,
    borderRadius: normalize(10),
    borderWidth: 1,
    marginHorizontal: normalize(8),
    marginVertical: normalize(6),
    overflow: 'hidden',
  },
  won: { backgroundColor: COLORS.Yellow2, gap: normalize(8), minHeight: normalize(28) },
  body: { gap: normalize(12), padding: normalize(16), paddingBottom: normalize(12) },
  summary: { gap: normalize(14) },
  badge: { borderRadius: normalize(6), height: BADGE_SIZE, padding: 2, width: BADGE_SIZE },
  outline: {
    alignItems: 'center',
    borderColor: COLORS.Black,
    borderRadius: normalize(6),
    borderWidth: 0.5,
    flex: 1,
    justifyContent: 'center',
  },
  star: { left: normalize(3), position: 'absolute', top: normalize(3) },
  column: { flex: 1, gap: normalize(4) },
  start: { gap: normalize(6) },
  guaranteed: {
    borderColor: THEME.guranteed_text,
    borderRadius: normalize(4),
    borderWidth: 1,
    paddingHorizontal: normalize(4),
    paddingVertical: 1,
  },
  poolCreditIcon: { height: normalize(20), marginLeft: normalize(4), width: normalize(20) },
  prizes: { gap: normalize(4) },
  firstPrizeCreditIcon: { height: normalize(12), marginLeft: normalize(3), width: normalize(12) },
});
