import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { PrizeAmountWithType } from '@/src/ui/PrizeAmountWithType';
import { Tabs } from '@/src/ui/Tabs';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { finalFirst } from './finalFirst';

type Reward = CasualTournament['roundsInfo'][number]['positionsInfo'][number];

/** The "Prizes" tab of a tournament's details: a table of ranks and prizes for each round. */
export function CasualTournamentRoundDetails({
  tournament: { roundsInfo, battleRewardType },
}: {
  tournament: CasualTournament;
}) {
  const [selectedIndex, setSelectedIndex] = useState(0);
  const rounds = finalFirst(roundsInfo);
  // After an update, there may be fewer rounds than before.
  const round = rounds[selectedIndex] ?? rounds[0];
  if (!round) return null;
  return (
    <View style={styles.page}>
      <Tabs
        tabTitles={rounds.map(({ roundName }) => ({ title: roundName }))}
        selectedTabIndex={rounds.indexOf(round)}
        onTabSelected={setSelectedIndex}
      />
      <View style={styles.table}>
        <View style={[styles.row, styles.header]}>
          {['Rank', 'Player Count', 'Prize/Reward'].map((title) => (
            <Text key={title} weight="medium" color={COLORS.White6} textAlign="center" flex={1}>
              {title}
            </Text>
          ))}
        </View>
        {round.positionsInfo.map((reward, index) => (
          <View key={reward.position} style={[styles.row, index > 0 && styles.divided]}>
            <RewardCells reward={reward} battleRewardType={battleRewardType} />
          </View>
        ))}
      </View>
      <View style={styles.notes}>
        <Text color={COLORS.Yellow2}>Note:</Text>
        <Text color={COLORS.White6}>1. Winnings get re-calculated based on final number of registrations</Text>
        <Text color={COLORS.White6}>2. Prize from free tournaments will be credited in Discount Credit balance.</Text>
      </View>
    </View>
  );
}

function RewardCells({ reward, battleRewardType }: { reward: Reward; battleRewardType: number }) {
  const { position, prizesCount, prizeReward, isQualifiedToNextRound } = reward;
  return (
    <>
      <View style={styles.cell}>
        {position === 1 ? (
          <Image source={lobbyImages.firstPosition} alt="1" width={normalize(22)} height={normalize(22)} />
        ) : (
          <Text fontSize={14}>{position}</Text>
        )}
      </View>
      <Text fontSize={14} textAlign="center" flex={1}>{`${prizesCount} Player${prizesCount === 1 ? '' : 's'}`}</Text>
      <View style={styles.cell}>
        {isQualifiedToNextRound ? (
          <Text fontSize={14} color="#FFD955">
            Qualifies
          </Text>
        ) : (
          <PrizeAmountWithType
            prizePool={prizeReward}
            battleRewardType={battleRewardType}
            fontSize={14}
            imageStyle={styles.credit}
          />
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: normalize(12), paddingVertical: normalize(12) },
  table: {
    borderColor: COLORS.White2,
    borderRadius: normalize(10),
    borderWidth: 1,
    marginHorizontal: normalize(16),
    overflow: 'hidden',
  },
  row: { alignItems: 'center', flexDirection: 'row', minHeight: normalize(44) },
  header: { backgroundColor: COLORS.White1 },
  divided: { borderColor: COLORS.White1, borderTopWidth: 1 },
  cell: { alignItems: 'center', flex: 1 },
  credit: { height: normalize(13), marginLeft: normalize(3), width: normalize(13) },
  notes: { gap: normalize(4), paddingHorizontal: normalize(16) },
});
