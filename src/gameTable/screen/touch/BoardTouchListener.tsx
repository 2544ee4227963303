import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { Z_LEVELS } from '../zLevels';
import { GlobalTouchController, TouchType } from './GlobalTouchController';

const touches = GlobalTouchController.getInstance();

/** While an emoji panel is open, catches taps that only close it. The player can still roll and pick a pawn. */
export function BoardTouchListener() {
  const [isPanelOpen, setIsPanelOpen] = useState(false);
  useEffect(() => {
    touches.subscribeToTouchListener(TouchType.BOARD, setIsPanelOpen);
    return () => touches.removeTouchListener(TouchType.BOARD, setIsPanelOpen);
  }, []);
  if (!isPanelOpen) return null;
  const margin = gameTableVariables.GameBoardLeft;
  return (
    <View
      style={[styles.catcher, { left: margin, right: margin }]}
      onStartShouldSetResponder={() => true}
      onResponderGrant={() => touches.emitTouchEvent(TouchType.BOARD)}
    />
  );
}

const styles = StyleSheet.create({
  catcher: { bottom: 0, position: 'absolute', top: 0, zIndex: Z_LEVELS.boardCatcher },
});
