import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { COLORS } from '@/src/ui/theme/COLORS';
import { CrownAndRibbon } from './CrownAndRibbon';
import type { MatchResult } from './matchResult';
import { TextForCashFreeGames } from './TextForCashFreeGames';
import { VuzuvEzezi } from './VuzuvEzezi';

interface Props {
  result: MatchResult;
  /** Called when moving the prize to the game balance starts or ends. */
  onPrizeMoving: (isMoving: boolean) => void;
}

/** The top of a battle's result page: the player's result and prize, and the offer to move it to the game balance. */
export function CashEndGameTopRow({ result, onPrizeMoving }: Props) {
  const { own, rewardType, hasEntryFee, needsConfirmation } = result;
  return (
    <View>
      <CrownAndRibbon resultType={own.resultType} />
      <LinearGradient colors={[COLORS.purple7, COLORS.purple8]} style={styles.panel}>
        <TextForCashFreeGames selfResult={own} battleRewardType={rewardType} hasEntryFee={hasEntryFee} />
        {own.showReinvest && Boolean(own.vodAmount) && (
          <VuzuvEzezi
            showReInvestConfirmationModal={needsConfirmation}
            winAmount={own.winAmount}
            extraReward={own.vodAmount}
            disableActions={onPrizeMoving}
          />
        )}
      </LinearGradient>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { borderRadius: normalize(16), padding: normalize(12), paddingTop: normalize(16) },
});
