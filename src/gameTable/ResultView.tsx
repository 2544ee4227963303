import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { getCommaSeparatedNumber, InAppReview, normalize } from '@/platform';
import { IS_FREE_APP } from '@/src/core/environment';
import { sendAction } from '@/src/core/sendAction';
import { type RootState, useShallowSelector } from '@/src/core/store';
import { endGameImports } from '@/src/images/tableImages';
import { Button } from '@/src/ui/Button';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { DEFAULT_GAME_TABLE_THEME } from '@/src/ui/theme/DEFAULT_GAME_TABLE_THEME';
import { BATTLE_RESULT_TYPE } from './engine/enumerations';
import { gameTableSetting } from './engine/gameTableSetting';
import { GAME_TABLE_ACTIONS, type Player, type PlayerResult } from './engine/gameTableSlice';

const { selfRow, otherRow } = DEFAULT_GAME_TABLE_THEME.endGameScreen;

interface ResultViewProps {
  isOpeningTable?: boolean;
  /** Not in a tournament. */
  onPlayAgain?: () => void;
  onLeave: () => void;
}

/** Who came where, shortly after the last move. */
export function ResultView({ isOpeningTable, onPlayAgain, onLeave }: ResultViewProps) {
  const { results, players, userId } = useShallowSelector(({ gameTable }: RootState) => ({
    results: gameTable.gameResult.endGameInfo,
    players: gameTable.players,
    userId: gameTable.userInfo.playerId,
  }));
  const isDue = useDelay(Boolean(results), gameTableSetting('showEndGameScreenDelay'));
  useEffect(() => {
    // From now on the player may be led to the next round.
    if (isDue) sendAction(GAME_TABLE_ACTIONS.END_GAME_SCREEN_VISIBLE, true);
  }, [isDue]);
  if (!results || !isDue) return null;
  const ranking = Object.values(results).sort((one, other) => one.position - other.position);
  return (
    <View style={styles.page}>
      <Animated.View style={entrance.panel}>
        <Ribbon result={ranking.find(({ playerId }) => playerId === userId)} />
        <View style={styles.ranking}>
          {ranking.map((result) => (
            <Row
              key={result.playerId}
              result={result}
              player={players[result.playerId]}
              isUser={result.playerId === userId}
            />
          ))}
        </View>
        {onPlayAgain && (
          <Button text="Play again" height={48} fontSize={15} isLoading={isOpeningTable} onPress={onPlayAgain} />
        )}
        <Button text="Home" type="OPAQUE" height={48} fontSize={15} onPress={onLeave} />
      </Animated.View>
    </View>
  );
}

function useDelay(isStarted: boolean, delayMs: number) {
  const [isOver, setIsOver] = useState(false);
  useEffect(() => {
    if (!isStarted) return;
    const timer = setTimeout(() => setIsOver(true), delayMs);
    return () => clearTimeout(timer);
  }, [isStarted, delayMs]);
  return isStarted && isOver;
}

const RIBBONS: Partial<Record<BATTLE_RESULT_TYPE, number>> = {
  [BATTLE_RESULT_TYPE.WIN]: endGameImports.youWonRibbon,
  [BATTLE_RESULT_TYPE.TIE]: endGameImports.tieRibbon,
};

const HEADINGS: Partial<Record<BATTLE_RESULT_TYPE, string>> = {
  [BATTLE_RESULT_TYPE.WIN]: 'You won',
  [BATTLE_RESULT_TYPE.TIE]: "It's a tie",
};

function Ribbon({ result }: { result: PlayerResult | undefined }) {
  const resultType = result?.resultType ?? BATTLE_RESULT_TYPE.NO_RESULT;
  const isHappy = IS_FREE_APP && resultType === BATTLE_RESULT_TYPE.WIN;
  useEffect(() => {
    if (isHappy) InAppReview.requestToShow();
  }, [isHappy]);
  if (resultType === BATTLE_RESULT_TYPE.CANCELLED) {
    return (
      <Text role="heading" fontSize={20} weight="bold" textAlign="center">
        The match was cancelled
      </Text>
    );
  }
  return (
    <View role="heading" aria-label={HEADINGS[resultType] ?? 'You lost'} style={styles.ribbon}>
      <Image
        source={RIBBONS[resultType] ?? endGameImports.youLostRibbon}
        width={normalize(240)}
        height={normalize(103)}
      />
    </View>
  );
}

interface RowProps {
  result: PlayerResult;
  player: Player | undefined;
  isUser: boolean;
}

function Row({ result: { position, score, winAmount }, player, isUser }: RowProps) {
  const color = isUser ? selfRow.textColor : otherRow.textColor;
  return (
    <View style={[styles.row, isUser && styles.ownRow]}>
      <Text fontSize={16} weight="bold" color={color} style={styles.position}>
        {position}
      </Text>
      {player?.picture && <Image source={{ uri: player.picture }} width={normalize(36)} height={normalize(36)} />}
      <Text fontSize={14} weight="medium" color={color} numberOfLines={1} flex={1}>
        {isUser ? `${player?.name} (You)` : player?.name}
      </Text>
      {winAmount > 0 && (
        <Text fontSize={14} weight="semibold" color={color}>
          {getCommaSeparatedNumber(winAmount)}
        </Text>
      )}
      <Text fontSize={16} weight="bold" color={color} textAlign="right" style={styles.score}>
        {score}
      </Text>
    </View>
  );
}

const entrance = css.create({
  panel: {
    animationDuration: 350,
    animationFillMode: 'both',
    animationName: {
      from: { opacity: 0, transform: [{ scale: 0.85 }] },
      to: { opacity: 1, transform: [{ scale: 1 }] },
    },
    animationTimingFunction: 'ease-out',
    backgroundColor: DEFAULT_GAME_TABLE_THEME.background,
    borderRadius: normalize(20),
    gap: normalize(10),
    padding: normalize(16),
    paddingTop: 0,
    width: normalize(320),
  },
});

const styles = StyleSheet.create({
  page: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: '#0B0831CC',
    justifyContent: 'center',
  },
  ribbon: { alignItems: 'center', marginBottom: normalize(-12), marginTop: normalize(-36) },
  ranking: { gap: normalize(6), marginBottom: normalize(6) },
  row: {
    alignItems: 'center',
    backgroundColor: '#FFFFFF14',
    borderRadius: normalize(12),
    flexDirection: 'row',
    gap: normalize(10),
    padding: normalize(8),
  },
  ownRow: { backgroundColor: selfRow.rowBackground },
  position: { minWidth: normalize(16) },
  score: { minWidth: normalize(36) },
});
