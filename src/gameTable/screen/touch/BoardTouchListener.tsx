import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { gameTableVariables } from '../../engine/gameTableVariables';
import { Z_LEVELS } from '../zLevels';
import { GlobalTouchController, TouchType } from './GlobalTouchController';

const touches = GlobalTouchController.getInstance();

/**
 * While an emoji panel is open, this invisible layer catches taps outside it, which close the panel. The player's die and
 * the pawns that can be picked are above it (`Z_LEVELS`): the player can still make a move.
 */
export function BoardTouchListener() {
  const [isPanelOpen, setIsPanelOpen] = useState(false);
  useEffect(() => {
    // An emoji panel sends true when it opens, and false when it closes.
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
