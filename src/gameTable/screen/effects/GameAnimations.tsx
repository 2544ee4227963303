/*
 * Listens on the UI event bus and keeps at most one board effect in state, drawn from the corner
 * of the cell that the event names. The type picks the child that plays it. When the child has
 * finished it calls `end`, which clears the state and so unmounts the layer until the next event.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import { GAME_ANIMATION_TYPE } from '../../engine/GAME_ANIMATION_TYPE';
import { battleLogger } from '../../engine/logs/battleLogger';
import { LOGS_TYPE } from '../../engine/logs/LOGS_TYPE';
import { cornerOfCell, playArea } from '../boardFrame';
import { Z_LEVELS } from '../zLevels';
import { PawnHomeLottie } from './PawnHomeLottie';
import { PawnKillLottie } from './PawnKillLottie';
import { SafeZoneAnimation } from './SafeZoneAnimation';

/** Plays the effects of captures, safe pawns and pawns that get home. One of another kind replaces the running one. */
export function GameAnimations() {
  const [effect, setEffect] = useState<{ type: string; cell: number }>();
  useEffect(
    () =>
      uiEventBus.on(EM_UI_EVENTS.GAME_TABLE.GAME_ANIMATION, ({ animationType: type, cellPosition: cell }) => {
        battleLogger.write(LOGS_TYPE.GAME_ANIMATIONS, type, 'cellId', cell);
        // A child of the same type stays mounted when this changes, so a second event of that type
        // moves it to the new cell without running its mount effects, such as the sound, again.
        setEffect({ type, cell });
      }),
    [],
  );
  if (!effect) return null;
  const { x: left, y: top } = cornerOfCell(effect.cell);
  const end = () => setEffect(undefined);
  return (
    <View style={[playArea(), styles.layer]}>
      <View style={[styles.cell, { left, top }]}>
        {effect.type === GAME_ANIMATION_TYPE.KILL && <PawnKillLottie onKillAnimation={end} />}
        {effect.type === GAME_ANIMATION_TYPE.SAFE_ZONE && <SafeZoneAnimation onFinished={end} />}
        {effect.type === GAME_ANIMATION_TYPE.HOME && <PawnHomeLottie onEndAnimation={end} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { pointerEvents: 'none', zIndex: Z_LEVELS.boardAnimations },
  cell: { position: 'absolute' },
});
