import { StyleSheet, View } from 'react-native';
import { inBrowser } from '@/device/system';
import { normalize } from '@/platform';
import { Text } from '@/src/ui/Text';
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
import { OWN_DIE_ID } from './OWN_DIE_ID';
import { useDice } from './useDice';

interface DiceRollProps {
  playerId: number;
  /** The player's seat, which decides the size and place of the die. Seat 1 is the player of this device. */
  userHome: Quadrant;
}

/** A player's die, surrounded by the time left in the turn. An opponent's die is only visible during their turns. */
export function DiceRoll({ playerId, userHome }: DiceRollProps) {
  const { state, roll, isUser, isOnTurn, isGameEnded, isRingRunning, extraTurnCount, ...die } = useDice(playerId);
  if (isGameEnded) return null;

  // An opponent's die stays mounted but invisible between turns: mounting it again would delay the pawn that is moving.
  const isHidden = !isUser && !isOnTurn;

  const layout = gameTableProfileViewType[userHome];
  const isActive = isOnTurn && state !== DICE_STATE.NOT_SHOWN;
  const isWaitingForTap = isActive && isUser && state === DICE_STATE.ASKING_FOR_TAP;
  const shownRoll = state > DICE_STATE.ASKING_FOR_TAP ? roll : undefined;
  const { GameBoardTop, GameBoardHeight } = gameTableVariables;
  const placeBelowBoard = userHome === 1 && { ...styles.user, top: GameBoardTop + GameBoardHeight + normalize(4) };
  return (
    <View
      collapsable={false}
      style={[styles.box, layout.diceContainerBg, placeBelowBoard, isHidden && styles.hidden]}
      aria-hidden={isHidden}
    >
      {isUser && <HomePlayerDiceBackground isUserTurn={isOnTurn} />}
      {isActive && (
        <View style={[styles.centred, layout.progressContainer]}>
          <CountDownProgress userHome={userHome} isPlaying={isRingRunning} extraTurnCount={extraTurnCount} />
        </View>
      )}
      {/* Invisible, for screen readers in browsers. On phones, `useDice` announces the same. */}
      {isUser && inBrowser && (
        <View role="status" style={[styles.centred, styles.hidden]}>
          {/* The key makes them read the same number again in the next turn. */}
          <Text key={shownRoll?.turnId}>{isWaitingForTap ? 'Your turn' : shownRoll && `Rolled ${shownRoll.face}`}</Text>
        </View>
      )}
      {isWaitingForTap && <DiceRipple size={layout.progressContainer.width} />}
      <TouchableView
        id={isUser ? OWN_DIE_ID : undefined}
        // After the roll, screen readers read the label of the face inside instead: "Rolled 5". In browsers, they read it
        // in the status above.
        aria-label={isWaitingForTap ? 'Roll the die' : shownRoll && !(isUser && inBrowser) ? undefined : 'Die'}
        // Don't use "disabled": in a browser, the children would still catch taps on the player's picture underneath.
        focusable={isUser}
        hitSlop={TOUCHABLE_HIT_SLOP_DICE}
        onPress={die.press}
        style={layout.diceTapStyle}
      >
        <DiceRollAnimation size={layout.diceRollAnimationStyle} roll={shownRoll} onDiceRolled={die.onDiceRolled} />
      </TouchableView>
      {/* Dims the player's own die during the opponents' turns. */}
      {isUser && (
        <View style={[styles.centred, styles.dimmed, layout.progressContainer, isOnTurn && styles.invisible]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', backgroundColor: COLORS.Black, justifyContent: 'center', position: 'absolute' },
  hidden: { opacity: 0, pointerEvents: 'none' },
  user: { alignSelf: 'center', zIndex: Z_LEVELS.userDice },
  centred: { position: 'absolute' },
  invisible: { opacity: 0 },
  dimmed: { backgroundColor: COLORS.Black7, borderRadius: normalize(33), pointerEvents: 'none' },
});
