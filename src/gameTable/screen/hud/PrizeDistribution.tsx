import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getCommaSeparatedNumber, normalize } from '@/platform';
import { BATTLE_REWARD_TYPE } from '@/protocol/lobbyValues';
import { lobbyImages } from '@/src/images/lobbyImages';
import { prizeDistribution } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { moveNumberSuffix } from './seating';

export interface PrizeDetail {
  winPosition: number | string;
  prizeAwarded: number;
}

interface PrizeDistributionProps {
  prizeDetails: readonly PrizeDetail[];
  battleRewardType: BATTLE_REWARD_TYPE;
}

/** All that can be won; a tap lists what each place wins. */
export function PrizeDistribution({ prizeDetails, battleRewardType }: PrizeDistributionProps) {
  const [isOpen, setIsOpen] = useState(false);
  const total = prizeDetails.reduce((sum, { prizeAwarded }) => sum + prizeAwarded, 0);
  if (total === 0) return null;
  return (
    <View>
      <TouchableView
        aria-label={`Prizes: ${getCommaSeparatedNumber(total)}`}
        aria-expanded={isOpen}
        hitSlop={HIT_SLOP}
        style={styles.chip}
        onPress={() => setIsOpen(!isOpen)}
      >
        <Image source={prizeDistribution.trophy} width={ICON} height={ICON} />
        <Prize amount={total} type={battleRewardType} />
        <Image source={prizeDistribution.expand} width={ICON} height={ICON} style={isOpen && styles.turned} />
      </TouchableView>
      {isOpen && (
        <View style={styles.list}>
          {prizeDetails.map(({ winPosition, prizeAwarded }) => (
            <View key={winPosition} style={styles.row}>
              <Text fontSize={12}>{moveNumberSuffix[Number(winPosition)] ?? winPosition}</Text>
              <Prize amount={prizeAwarded} type={battleRewardType} />
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

function Prize({ amount, type }: { amount: number; type: BATTLE_REWARD_TYPE }) {
  const isCredit = type === BATTLE_REWARD_TYPE.DISCOUNT_CREDITS;
  return (
    <View style={styles.prize}>
      {isCredit && <Image source={lobbyImages.dcIcon} width={normalize(14)} height={normalize(14)} />}
      <Text fontSize={13} weight="semibold">
        {getCommaSeparatedNumber(amount, !isCredit)}
      </Text>
    </View>
  );
}

const ICON = normalize(16);
const HIT_SLOP = { bottom: 8, left: 8, right: 8, top: 8 } as const;

const styles = StyleSheet.create({
  chip: { alignItems: 'center', flexDirection: 'row', gap: normalize(6) },
  turned: { transform: [{ rotate: '180deg' }] },
  list: {
    backgroundColor: COLORS.Black,
    borderColor: COLORS.White3,
    borderRadius: normalize(12),
    borderWidth: 1,
    gap: normalize(8),
    left: normalize(-12),
    minWidth: normalize(130),
    padding: normalize(12),
    position: 'absolute',
    top: normalize(32),
  },
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  prize: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
});
