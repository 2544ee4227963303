import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { PrizeAmountWithType } from './PrizeAmountWithType';
import { parsePrize } from './parsePrize';
import { Text } from './Text';
import { COLORS } from './theme/COLORS';

interface Props {
  WinPosition: number;
  /** An amount, or a text such as "₹1,000 Cash". */
  PrizeAwarded: number | string;
  /** One of BATTLE_REWARD_TYPE; rupees by default. */
  battleRewardType?: number;
}

export function RenderPrizeItem({ WinPosition, PrizeAwarded, battleRewardType }: Props) {
  const prize = typeof PrizeAwarded === 'string' ? parsePrize(PrizeAwarded) : PrizeAwarded;
  return (
    <View style={styles.row}>
      <NumberPoint position={WinPosition} />
      {typeof prize === 'number' ? (
        <PrizeAmountWithType prizePool={prize} battleRewardType={battleRewardType} fontSize={12} weight="medium" />
      ) : (
        <Text fontSize={12} weight="medium">
          {prize}
        </Text>
      )}
    </View>
  );
}

/** A match has at most four players. */
const RANK_SUFFIXES = ['', 'st', 'nd', 'rd', 'th'];

/** A round badge with a rank, such as "1st". */
export const NumberPoint = ({ position }: { position: number }) => (
  <View style={styles.badge}>
    <Text fontSize={11} weight="bold" color={COLORS.Night100}>
      {position}
    </Text>
    <Text fontSize={6} weight="bold" color={COLORS.Night100} style={styles.suffix}>
      {RANK_SUFFIXES[position]}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
  badge: {
    alignItems: 'center',
    backgroundColor: COLORS.Yellow2,
    borderRadius: normalize(10),
    flexDirection: 'row',
    height: normalize(20),
    justifyContent: 'center',
    width: normalize(20),
  },
  suffix: { marginBottom: normalize(5) },
});
