import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { TOUCHABLE_HIT_SLOP_DICE } from '@/src/ui/theme/TOUCHABLE_HIT_SLOP_DICE';
import type { Quadrant } from '../../engine/GameTableState';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { CountDownProgress } from '../players/CountDownProgress';
import { gameTableProfileViewType } from '../players/gameTableProfileViewType';
import { Z_LEVELS } from '../zLevels';
import { DICE_STATE } from './DICE_STATE';
import { DiceRipple } from './DiceRipple';
import { DiceRollAnimation } from './DiceRollAnimation';
import { HomePlayerDiceBackground } from './HomePlayerDiceBackground';
import { useDice } from './useDice';

interface DiceRollProps {
  playerId: number;
  userHome: Quadrant;
}

/** A player's die with the time of the turn round it. An opponent's shows during their turns alone. */
export function DiceRoll({ playerId, userHome }: DiceRollProps) {
  const { state, roll, isUser, isOnTurn, isGameEnded, isRingRunning, extraTurnCount, ...die } = useDice(playerId);
  if (isGameEnded) return null;

  // It stays drawn, unseen, between its turns: to build it anew would hold up the pawn that lands just then.
  const isAway = !isUser && !isOnTurn;

  const seat = gameTableProfileViewType[userHome];
  const isShown = isOnTurn && state !== DICE_STATE.NOT_SHOWN;
  const isAsking = isShown && isUser && state === DICE_STATE.ASKING_FOR_TAP;
  const shownRoll = state > DICE_STATE.ASKING_FOR_TAP ? roll : undefined;
  const { GameBoardTop, GameBoardHeight } = gameTableVariables;
  const place = userHome === 1 && { ...styles.user, top: GameBoardTop + GameBoardHeight + normalize(4) };
  return (
    <View
      collapsable={false}
      style={[styles.box, seat.diceContainerBg, place, isAway && styles.away]}
      aria-hidden={isAway}
    >
      {isUser && <HomePlayerDiceBackground isUserTurn={isOnTurn} />}
      {isShown && (
        <View style={[styles.centred, seat.progressContainer]}>
          <CountDownProgress userHome={userHome} isPlaying={isRingRunning} extraTurnCount={extraTurnCount} />
        </View>
      )}
      {isAsking && <DiceRipple size={seat.progressContainer.width} />}
      <TouchableView
        // Once rolled, its picture names it: so the roll is heard as well.
        aria-label={isAsking ? 'Roll the die' : shownRoll ? undefined : 'Die'}
        // Not "disabled": in a browser its parts would then still take the taps meant for the picture below.
        focusable={!isAway}
        hitSlop={TOUCHABLE_HIT_SLOP_DICE}
        onPress={die.press}
        style={seat.diceTapStyle}
      >
        <DiceRollAnimation size={seat.diceRollAnimationStyle} roll={shownRoll} onDiceRolled={die.onDiceRolled} />
      </TouchableView>
      {isUser && <View style={[styles.centred, styles.dimmed, seat.progressContainer, isOnTurn && styles.unseen]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', backgroundColor: COLORS.Black, justifyContent: 'center', position: 'absolute' },
  away: { opacity: 0, pointerEvents: 'none' },
  user: { alignSelf: 'center', zIndex: Z_LEVELS.userDice },
  centred: { position: 'absolute' },
  unseen: { opacity: 0 },
  dimmed: { backgroundColor: COLORS.Black7, borderRadius: normalize(33), pointerEvents: 'none' },
});
