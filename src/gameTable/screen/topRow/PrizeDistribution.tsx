import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackKey } from '@/device/useBackKey';
import { getCommaSeparatedNumber, normalize } from '@/platform';
import { BATTLE_REWARD_TYPE } from '@/protocol/lobbyValues';
import { prizeDistribution } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { PrizeAmountWithType } from '@/src/ui/PrizeAmountWithType';
import { RenderPrizeItem } from '@/src/ui/RenderPrizeItem';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';

export interface PrizeDetail {
  winPosition: number | string;
  prizeAwarded: number;
}

interface PrizeDistributionProps {
  prizeDetails: readonly PrizeDetail[];
  battleRewardType: BATTLE_REWARD_TYPE;
}

/** The total prize at the top of the table. A tap lists the prize for each rank. */
export function PrizeDistribution({ prizeDetails, battleRewardType }: PrizeDistributionProps) {
  const [isOpen, setIsOpen] = useState(false);
  useBackKey(() => setIsOpen(false), isOpen);
  const total = prizeDetails.reduce((sum, { prizeAwarded }) => sum + prizeAwarded, 0);
  const isCredits = battleRewardType === BATTLE_REWARD_TYPE.DISCOUNT_CREDITS;
  return (
    <View>
      <TouchableView
        aria-label={`Prizes: ${getCommaSeparatedNumber(total, !isCredits)}${isCredits ? ' discount credits' : ''}`}
        aria-expanded={isOpen}
        hitSlop={HIT_SLOP}
        style={styles.chip}
        onPress={() => setIsOpen(!isOpen)}
      >
        <Image source={prizeDistribution.trophy} width={ICON} height={ICON} />
        <PrizeAmountWithType {...AMOUNT} prizePool={total} battleRewardType={battleRewardType} />
        <Image source={prizeDistribution.expand} width={ICON} height={ICON} style={isOpen && styles.turned} />
      </TouchableView>
      {isOpen && (
        <View style={styles.list}>
          {prizeDetails.map(({ winPosition, prizeAwarded }) => (
            <RenderPrizeItem
              key={winPosition}
              WinPosition={Number(winPosition)}
              PrizeAwarded={prizeAwarded}
              battleRewardType={battleRewardType}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const ICON = normalize(16);
const AMOUNT = { fontSize: 13, weight: 'semibold', imageStyle: { marginLeft: normalize(3) } } as const;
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
    minWidth: normalize(110),
    padding: normalize(12),
    position: 'absolute',
    top: normalize(32),
  },
});
