import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { focusPage } from '@/device/screenReader';
import { normalize, ResponsibleGamingProvider } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { REMATCH_BTN_SOURCE } from '@/src/core/enumerations';
import { store, useShallowSelector } from '@/src/core/store';
import { endGameImports } from '@/src/images/tableImages';
import { Image } from '@/src/ui/Image';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { resultClosed } from '../events';
import { leaveTableForHome } from '../leaveTable';
import { BottomButtons } from './BottomButtons';
import { CashEndGameTopRow } from './CashEndGameTopRow';
import { Confetti } from './Confetti';
import { GameResultTournament } from './GameResultTournament';
import { matchResult } from './matchResult';
import { PositionTableNew } from './PositionTableNew';
import { RoundHorizontalCarousal } from './RoundHorizontalCarousal';
import { TournamentEndGameTopRow } from './TournamentEndGameTopRow';
import { useEndGameAdvert } from './useEndGameAdvert';

/** Tells players if they have exceeded their own limits. `isAllowed`: false if another round is about to start. */
function useLimitNotices(isAllowed: boolean) {
  const isFocused = useIsFocused();
  const isDialogOpen = useShallowSelector(({ gameTableModal }) => gameTableModal.name !== 'GAME_TABLE_NONE');
  const isDue = isAllowed && isFocused && !isDialogOpen;
  useEffect(() => (isDue ? ResponsibleGamingProvider.showLimitsOverResult() : undefined), [isDue]);
}

interface Props {
  upsellTemplateList: readonly BattleTile[];
  showFirstWithdrawal: boolean;
}

/** The result page: how the match has ended for all players, and what to play next. */
export function EndGameScreen({ upsellTemplateList, showFirstWithdrawal }: Props) {
  const [result] = useState(() => matchResult(store.getState()));
  // While the prize is being moved to the game balance, the player cannot leave.
  const [isMoneyMoving, setIsMoneyMoving] = useState(false);
  const clearAdTimer = useEndGameAdvert();
  const { top, bottom } = useSafeAreaInsets();
  const { own, tournament, rewardType } = result;
  useEffect(focusPage, []);
  useLimitNotices(!tournament?.isQualified);
  return (
    <View style={styles.page}>
      <Image
        source={endGameImports.maskGroup}
        width="100%"
        height={normalize(200)}
        resizeMode="cover"
        style={styles.mask}
      />
      <ScrollView contentContainerStyle={[styles.content, { paddingTop: top + normalize(12) }]}>
        {tournament ? (
          <TournamentEndGameTopRow selfResult={own} tournamentInfo={tournament.info} battleRewardType={rewardType} />
        ) : (
          <CashEndGameTopRow result={result} onPrizeMoving={setIsMoneyMoving} />
        )}
        {tournament && <RoundHorizontalCarousal />}
        {tournament?.decisionText && <GameResultTournament decisionText={tournament.decisionText} />}
        <PositionTableNew {...result} />
      </ScrollView>
      <View style={[styles.buttons, { paddingBottom: bottom + normalize(16) }]}>
        <BottomButtons
          upsellTemplateList={upsellTemplateList}
          showFirstWithdrawal={showFirstWithdrawal}
          source={REMATCH_BTN_SOURCE.END_GAME_SCREEN}
          clearAdTimer={clearAdTimer}
          disabled={isMoneyMoving}
        />
      </View>
      <Confetti resultType={own.resultType} />
      {!isMoneyMoving && (
        <TouchableView
          aria-label="Close"
          hitSlop={HIT_SLOP}
          style={[styles.close, { top: top + normalize(10) }]}
          onPress={closeReason}
        >
          <Image source={endGameImports.closeButton} width={normalize(36)} height={normalize(36)} />
        </TouchableView>
      )}
    </View>
  );
}

/** Despite its name, closes the result page and opens Home. */
export function closeReason() {
  resultClosed();
  leaveTableForHome();
}

const HIT_SLOP = { bottom: 8, left: 8, right: 8, top: 8 } as const;

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: DEFAULT_LOBBY_THEME.endGame.background },
  mask: { position: 'absolute', top: 0 },
  content: { gap: normalize(16), padding: normalize(16) },
  buttons: { paddingTop: normalize(12) },
  close: { position: 'absolute', right: normalize(12) },
});
