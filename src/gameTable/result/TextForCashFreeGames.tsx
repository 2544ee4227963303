import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { BATTLE_RESULT_TYPE } from '@/protocol/tableValues';
import { PrizeAmountWithType } from '@/src/ui/PrizeAmountWithType';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { PlayerResult } from '../engine/GameTableState';
import { isGoodResult } from './CrownAndRibbon';
import { WINNER_LOOSER_TEXTS } from './WINNER_LOOSER_TEXTS';

interface Props {
  selfResult: Partial<PlayerResult>;
  /** One of BATTLE_REWARD_TYPE; rupees by default. */
  battleRewardType?: number;
  /** Whether to say that a cancelled match's entry fee will be refunded. */
  hasEntryFee?: boolean;
}

/** The player's prize with a short message, for a battle's result page and for the dialog that opens over it. */
export function TextForCashFreeGames({ selfResult, battleRewardType, hasEntryFee }: Props) {
  const { resultType, winAmount = 0 } = selfResult;
  return (
    <View style={styles.column}>
      {winAmount > 0 && (
        <PrizeAmountWithType
          prizePool={winAmount}
          battleRewardType={battleRewardType}
          fontSize={32}
          weight="semibold"
          color={COLORS.Yellow2}
          imageStyle={styles.rewardIcon}
        />
      )}
      <Text fontSize={16} weight="semibold" textAlign="center">
        {messageOf(resultType)}
      </Text>
      {resultType === BATTLE_RESULT_TYPE.CANCELLED && hasEntryFee && (
        <Text fontSize={12} color={COLORS.White7}>
          {WINNER_LOOSER_TEXTS.ENTRY_FEE_REFUND}
        </Text>
      )}
      {resultType === BATTLE_RESULT_TYPE.AUTO_FORFEIT && (
        <Text fontSize={10} color={COLORS.White7}>
          {WINNER_LOOSER_TEXTS.AUTO_FORFEIT}
        </Text>
      )}
    </View>
  );
}

function messageOf(resultType: BATTLE_RESULT_TYPE | undefined): string {
  if (isGoodResult(resultType)) return WINNER_LOOSER_TEXTS.CONGRATULATIONS;
  if (resultType === BATTLE_RESULT_TYPE.CANCELLED) return WINNER_LOOSER_TEXTS.MATCH_HAS_BEEN_CANCELLED;
  return WINNER_LOOSER_TEXTS.BETTER_LUCK_NEXT_TIME;
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: normalize(2) },
  rewardIcon: { marginLeft: normalize(6) },
});
