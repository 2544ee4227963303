import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { useShallowSelector } from '@/src/core/store';
import { prizeDistribution } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import { PrizeDistribution } from './PrizeDistribution';
import { topRowChip } from './topRowChip';
import { TOP_ROW_ICON } from './topRowMetrics';

/** The label at the top of the table: a tournament's round, a battle's prizes, or "Practice" without prizes. */
export function TopRowInfo() {
  const inputs = useShallowSelector(({ gameTable, gameSearch }) => ({
    hasSnapshot: gameTable.gameState.gameState !== undefined,
    prizeDist: gameTable.gameState.servVars.prizeDist,
    tournamentInfo: gameTable.tournamentInfo,
    battleTemplate: gameSearch.gameState.battleTemplate,
  }));
  const info = topRowChip(inputs);
  switch (info.kind) {
    case 'none':
      return null;
    case 'round':
      return (
        <Chip>
          <Text fontSize={12} weight="medium" numberOfLines={1} style={styles.round}>
            {info.text}
          </Text>
        </Chip>
      );
    case 'prizes':
      return (
        <Chip>
          <PrizeDistribution {...info} />
        </Chip>
      );
    case 'practice':
      return (
        <Chip>
          <Image source={prizeDistribution.trophy} width={normalize(16)} height={normalize(16)} />
          <Text fontSize={12} weight="medium">
            Practice
          </Text>
        </Chip>
      );
  }
}

const Chip = ({ children }: { children: ReactNode }) => <View style={styles.chip}>{children}</View>;

const styles = StyleSheet.create({
  chip: {
    alignItems: 'center',
    backgroundColor: COLORS.Black,
    borderColor: COLORS.White3,
    borderRadius: normalize(18),
    borderWidth: 1,
    flexDirection: 'row',
    gap: normalize(6),
    height: TOP_ROW_ICON,
    // 60 from the screen's edge, from which the row itself is 18 away.
    left: normalize(60) - normalize(18),
    paddingHorizontal: normalize(12),
    position: 'absolute',
  },
  round: { width: normalize(156) },
});
