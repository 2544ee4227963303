import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { endGameImports } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { PrizeAmountWithType } from '@/src/ui/PrizeAmountWithType';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { EmojiViewPositionTable } from './EmojiViewPositionTable';
import type { MatchResult, Standing } from './matchResult';

/** The table on the result page with every player's rank, score and, unless there was nothing to win, winnings. */
export function PositionTableNew({ standings, isRewardFree, rewardType, tournament, opponentNote }: MatchResult) {
  return (
    <View>
      <HeaderRow isRewardFree={isRewardFree} />
      <LinearGradient colors={[COLORS.purple6, COLORS.purple8]} style={styles.box}>
        {standings.map((standing, index) => (
          <RowComponent
            key={standing.playerId}
            standing={standing}
            hasDivider={index < standings.length - 1}
            isRewardFree={isRewardFree}
            rewardType={rewardType}
          />
        ))}
      </LinearGradient>
      {tournament?.isQualified && (
        <Image
          source={endGameImports.qualified}
          alt="Qualified"
          width={SEAL_SIZE}
          height={SEAL_SIZE}
          style={styles.seal}
        />
      )}
      {tournament && (
        <View style={styles.credit}>
          <Image source={endGameImports.credit} width={normalize(14)} height={normalize(14)} />
          <Text fontSize={10} color={COLORS.White7}>
            Winnings will be credited soon
          </Text>
        </View>
      )}
      {opponentNote && (
        <Text fontSize={10} color={COLORS.White7} textAlign="center" style={styles.note}>
          {opponentNote}
        </Text>
      )}
    </View>
  );
}

const HeaderRow = ({ isRewardFree }: { isRewardFree: boolean }) => (
  <View style={styles.header}>
    <Title text="Rank" style={styles.rank} />
    <View style={styles.name} />
    <Title text="Score" style={styles.score} />
    {!isRewardFree && <Title text="Winnings" style={styles.winnings} />}
  </View>
);

const Title = ({ text, style }: { text: string; style: object }) => (
  <Text fontSize={10} color={COLORS.White5} style={style}>
    {text}
  </Text>
);

interface RowProps {
  standing: Standing;
  hasDivider: boolean;
  isRewardFree: boolean;
  rewardType: number;
}

const RowComponent = ({ hasDivider, ...content }: RowProps) =>
  content.standing.isOwn ? (
    <LinearGradient colors={[COLORS.Purple, COLORS.purple4]} style={styles.ownRow}>
      <RowContent {...content} />
    </LinearGradient>
  ) : (
    <View style={[styles.row, hasDivider && styles.divider]}>
      <RowContent {...content} />
    </View>
  );

const RowContent = ({ standing, isRewardFree, rewardType }: Omit<RowProps, 'hasDivider'>) => (
  <>
    <Text fontSize={16} weight="bold" style={styles.rank}>
      {standing.position}
    </Text>
    <View style={styles.avatar}>
      {standing.picture !== '' && (
        <Image
          source={{ uri: standing.picture }}
          width={AVATAR_SIZE}
          height={AVATAR_SIZE}
          borderRadius={AVATAR_SIZE / 2}
        />
      )}
      <EmojiViewPositionTable playerId={standing.playerId} />
    </View>
    <View style={styles.name}>
      <Text fontSize={14} numberOfLines={1}>
        {standing.isOwn ? 'You' : standing.name}
      </Text>
      {standing.exitLabel !== '' && (
        <Text fontSize={8} weight="bold" color="#FF8A3D">
          {standing.exitLabel}
        </Text>
      )}
    </View>
    <Text fontSize={16} weight="bold" style={styles.score}>
      {standing.score}
    </Text>
    {!isRewardFree && (
      <View style={styles.winnings}>
        {standing.qualifies ? (
          <Image source={endGameImports.qualifiesTest} alt="Qualified" width={normalize(60)} height={normalize(14)} />
        ) : (
          <PrizeAmountWithType
            prizePool={standing.winAmount}
            battleRewardType={rewardType}
            fontSize={16}
            weight="semibold"
            imageStyle={styles.rewardIcon}
          />
        )}
      </View>
    )}
  </>
);

const AVATAR_SIZE = normalize(36);
const SEAL_SIZE = normalize(70);

const styles = StyleSheet.create({
  header: { alignItems: 'center', flexDirection: 'row', height: normalize(28), paddingHorizontal: normalize(16) },
  box: { borderRadius: normalize(16), paddingVertical: normalize(5) },
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    height: normalize(56),
    marginHorizontal: normalize(4),
    paddingHorizontal: normalize(12),
  },
  divider: { borderBottomColor: COLORS.White1, borderBottomWidth: 1 },
  ownRow: {
    alignItems: 'center',
    borderRadius: normalize(14),
    flexDirection: 'row',
    height: normalize(56),
    marginHorizontal: normalize(-4),
    paddingHorizontal: normalize(20),
  },
  rank: { width: normalize(34) },
  avatar: { backgroundColor: COLORS.White1, borderRadius: AVATAR_SIZE / 2, height: AVATAR_SIZE, width: AVATAR_SIZE },
  name: { flex: 1, paddingHorizontal: normalize(10) },
  score: { minWidth: normalize(44), textAlign: 'right' },
  winnings: { alignItems: 'flex-end', minWidth: normalize(84), paddingLeft: normalize(10), textAlign: 'right' },
  rewardIcon: { marginLeft: normalize(3) },
  seal: { alignSelf: 'center', position: 'absolute', top: normalize(-28) },
  credit: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(4),
    justifyContent: 'center',
    marginTop: normalize(10),
  },
  note: { marginTop: normalize(10) },
});
