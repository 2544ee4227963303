import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { isStrayTap } from '@/device/doubleTap';
import { sendAction } from '@/src/core/sendAction';
import { type RootState, store } from '@/src/core/store';
import { GAME_TABLE_ACTIONS } from '@/src/gameTable/engine/gameTableSlice';
import { pawnSelectionAction } from '../../engine/connection/clientActions';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { playArea } from '../boardFrame';
import { Z_LEVELS } from '../zLevels';
import { GlobalTouchController, TouchType } from './GlobalTouchController';
import { nearestPawn } from './nearestPawn';
import { PawnButtons } from './PawnButtons';

/** Covers the board while the player can pick a pawn. A tap near a pawn counts as a tap on it. */
export function TouchableGameBoard() {
  const isPicking = useSelector(
    ({ gameTable: { turnInfo, userInfo, diceRolled, gameState } }: RootState) =>
      (turnInfo.playerId ?? 0) === (userInfo.playerId ?? 0) &&
      diceRolled &&
      gameState.servVars.isTurnProcessed !== 'true',
  );
  if (!isPicking) return null;
  return (
    <>
      <PawnButtons onPick={pickPawn} />
      <View
        testID="pawn press area"
        style={[playArea(), styles.area]}
        onStartShouldSetResponder={() => true}
        onResponderGrant={handleTouch}
      />
    </>
  );
}

const closePanels = () => GlobalTouchController.getInstance().emitTouchEvent(TouchType.BOARD);

function handleTouch(event: GestureResponderEvent) {
  if (isStrayTap(event)) return;
  const { locationX: x, locationY: y } = event.nativeEvent;
  closePanels();
  const { CellWidth, GameBoardAbsolutePositions } = gameTableVariables;
  const id = nearestPawn(store.getState().gameTable, { x, y }, CellWidth, GameBoardAbsolutePositions);
  if (id) pickPawn(id);
}

function pickPawn(id: string) {
  // The player can show the pawns' points with a button. The next move hides them again.
  sendAction(GAME_TABLE_ACTIONS.UPDATE_SHOW_PAWN_POINTS, false);
  sendAction(GAME_TABLE_ACTIONS.UPDATE_DICE_ROLLED, { diceRolled: false });
  pawnSelectionAction(id);
}

const styles = StyleSheet.create({ area: { zIndex: Z_LEVELS.pawnPressArea } });
