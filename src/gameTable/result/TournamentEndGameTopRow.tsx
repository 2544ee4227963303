import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { PrizeAmountWithType } from '@/src/ui/PrizeAmountWithType';
import { Row } from '@/src/ui/Row';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { PlayerResult, TournamentInfo } from '../engine/GameTableState';
import { roundResultText } from './roundResultText';

interface Props {
  selfResult: Partial<PlayerResult>;
  tournamentInfo: Partial<TournamentInfo>;
  battleRewardType: number;
}

/** The top of a tournament's result page: what the end of the round means for the player, and the tournament's name. */
export function TournamentEndGameTopRow({ selfResult, tournamentInfo, battleRewardType }: Props) {
  const message = roundResultText(selfResult, tournamentInfo);
  const hasPrize = message?.afterPrize !== undefined;
  // A text with a prize may have a second line, which is shown in one row with the prize.
  const [text, beforePrize] = hasPrize ? message.text.split('\n') : [message?.text];
  const { id, name, prizePool = 0, totalRounds } = tournamentInfo;
  const textStyle = { fontSize: 20, weight: 'medium', color: message?.isGood ? COLORS.Yellow2 : COLORS.White } as const;
  return (
    <View style={styles.column}>
      {message && (
        <View role="heading" style={styles.line}>
          <Text {...textStyle} textAlign="center">
            {text}
          </Text>
          {hasPrize && (
            <Row>
              {beforePrize && <Text {...textStyle}>{`${beforePrize.trim()}\u00A0`}</Text>}
              <PrizeAmountWithType
                {...textStyle}
                prizePool={selfResult.winAmount ?? 0}
                battleRewardType={battleRewardType}
              />
            </Row>
          )}
          {message.afterPrize && <Text {...textStyle}>{message.afterPrize}</Text>}
        </View>
      )}
      <View style={styles.line}>
        <Text fontSize={12} weight="light" color={COLORS.White5} numberOfLines={1}>
          {/* Browsers drop a normal space at the end of a single line. */}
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
