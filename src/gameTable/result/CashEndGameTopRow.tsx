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
  disableActions: (isDisabled: boolean) => void;
}

/** Shows how a battle has ended for the player. */
export function CashEndGameTopRow({ result, disableActions }: Props) {
  const { own, rewardType, hasEntryFee, asksTwice } = result;
  return (
    <View>
      <CrownAndRibbon resultType={own.resultType} />
      <LinearGradient colors={[COLORS.purple7, COLORS.purple8]} style={styles.panel}>
        <TextForCashFreeGames selfResult={own} battleRewardType={rewardType} hasEntryFee={hasEntryFee} />
        {own.showReinvest && Boolean(own.vodAmount) && (
          <VuzuvEzezi
            showReInvestConfirmationModal={asksTwice}
            winAmount={own.winAmount}
            extraReward={own.vodAmount}
            disableActions={disableActions}
          />
        )}
      </LinearGradient>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { borderRadius: normalize(16), padding: normalize(12), paddingTop: normalize(16) },
});
