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

/** A player's die, surrounded by the time left in the turn. An opponent's die is only visible during their turns. */
export function DiceRoll({ playerId, userHome }: DiceRollProps) {
  const { state, roll, isUser, isOnTurn, isGameEnded, isRingRunning, extraTurnCount, ...die } = useDice(playerId);
  if (isGameEnded) return null;

  // An opponent's die stays mounted but invisible between turns: mounting it again would delay the pawn that lands.
  const isHidden = !isUser && !isOnTurn;

  const seat = gameTableProfileViewType[userHome];
  const isShown = isOnTurn && state !== DICE_STATE.NOT_SHOWN;
  const isAsking = isShown && isUser && state === DICE_STATE.ASKING_FOR_TAP;
  const shownRoll = state > DICE_STATE.ASKING_FOR_TAP ? roll : undefined;
  const { GameBoardTop, GameBoardHeight } = gameTableVariables;
  const place = userHome === 1 && { ...styles.user, top: GameBoardTop + GameBoardHeight + normalize(4) };
  return (
    <View
      collapsable={false}
      style={[styles.box, seat.diceContainerBg, place, isHidden && styles.away]}
      aria-hidden={isHidden}
    >
      {isUser && <HomePlayerDiceBackground isUserTurn={isOnTurn} />}
      {isShown && (
        <View style={[styles.centred, seat.progressContainer]}>
          <CountDownProgress userHome={userHome} isPlaying={isRingRunning} extraTurnCount={extraTurnCount} />
        </View>
      )}
      {isAsking && <DiceRipple size={seat.progressContainer.width} />}
      <TouchableView
        // After the roll the picture provides the label, so that screen readers announce the result.
        aria-label={isAsking ? 'Roll the die' : shownRoll ? undefined : 'Die'}
        // Don't use "disabled": in a browser, its children would still take the taps meant for the picture underneath.
        focusable={!isHidden}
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
