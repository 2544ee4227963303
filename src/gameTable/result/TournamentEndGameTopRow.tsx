import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { PrizeAmountWithType } from '@/src/ui/PrizeAmountWithType';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { PlayerResult, TournamentInfo } from '../engine/GameTableState';
import { tournamentLine } from './tournamentLine';

interface Props {
  selfResult: Partial<PlayerResult>;
  tournamentInfo: Partial<TournamentInfo>;
  battleRewardType: number;
}

/** What the round's end means for the player, and of which tournament it was. */
export function TournamentEndGameTopRow({ selfResult, tournamentInfo, battleRewardType }: Props) {
  const line = tournamentLine(selfResult, tournamentInfo);
  // A last line of its own is only the beginning of the prize's.
  const [text, besidePrize] = line?.afterPrize === undefined ? [line?.text] : line.text.split('\n');
  const { id, name, prizePool = 0, totalRounds } = tournamentInfo;
  const look = { fontSize: 20, weight: 'medium', color: line?.isGood ? COLORS.Yellow2 : COLORS.White } as const;
  return (
    <View style={styles.column}>
      {line && (
        <View role="heading" style={styles.line}>
          <Text {...look} textAlign="center">
            {text}
          </Text>
          {line.afterPrize !== undefined && (
            <Row>
              {besidePrize && <Text {...look}>{`${besidePrize.trim()}\u00A0`}</Text>}
              <PrizeAmountWithType
                {...look}
                prizePool={selfResult.winAmount ?? 0}
                battleRewardType={battleRewardType}
              />
            </Row>
          )}
          {line.afterPrize && <Text {...look}>{line.afterPrize}</Text>}
        </View>
      )}
      <View style={styles.line}>
        <Text fontSize={12} weight="light" color={COLORS.White5} numberOfLines={1}>
          {/* Browsers drop a plain blank at the end of a single line. */}
          {`${name} ·\u00A0`}
        </Text>
        <PrizeAmountWithType
          prizePool={prizePool}
          battleRewardType={battleRewardType}
          fontSize={12}
          weight="light"
          color={COLORS.White5}
        />
        <Text fontSize={12} weight="light" color={COLORS.White5}>{` · ${totalRounds} Rounds · #${id}`}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: normalize(12), paddingBottom: normalize(24), paddingTop: normalize(80) },
  line: {
    alignItems: 'center',
    alignSelf: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    maxWidth: '90%',
  },
});
