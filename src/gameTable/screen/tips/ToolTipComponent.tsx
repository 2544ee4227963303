import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import type { Motion } from '@/device/AnimatedView.types';
import { guardPress } from '@/device/doubleTap';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { store } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import type { Quadrant } from '../../engine/GameTableState';
import { TOOL_TIPS } from '../../engine/TOOL_TIPS';
import { Z_LEVELS } from '../zLevels';
import { ExtraTimeTip } from './ExtraTimeTip';
import { LivesLeft } from './LivesLeft';
import { TipBubble } from './TipBubble';
import { TipText } from './TipText';
import { isOverBoard, TOOL_TIP_TEXTS, toolTipPlace } from './toolTips';

const ANIMATION_MS = 300;

interface ToolTipProps {
  type: TOOL_TIPS;
  isClosing: boolean;
  /** Called once the bubble has shrunk to nothing. */
  onClosed: () => void;
}

/** The bubble of one tip, which grows when it opens and shrinks when it closes. */
export function ToolTipComponent({ type, isClosing, onClosed }: ToolTipProps) {
  const notifyClosed = useEffectEvent(onClosed);
  useEffect(() => {
    if (!isClosing) return;
    const timer = setTimeout(() => notifyClosed(), ANIMATION_MS);
    return () => clearTimeout(timer);
  }, [isClosing]);
  // Read only once: the bubble must not move to another player's card if the next turn begins while it shrinks.
  const [quadrant] = useState(quadrantOnTurn);
  const onTap = () => {
    const asksToRoll = type === TOOL_TIPS.NEW_DICE_FTUX || type === TOOL_TIPS.ROLL_THE_DICE;
    if (asksToRoll && !isClosing) uiEventBus.emit(EM_UI_EVENTS.GAME_TABLE.ROLL_TIP_TAPPED);
  };
  return (
    <View
      style={[styles.place, isOverBoard(type) && styles.untouchable, toolTipPlace(type, quadrant)]}
      onStartShouldSetResponder={() => true}
      onResponderRelease={guardPress(onTap)}
    >
      <AnimatedView role="status" motion={isClosing ? SHRINKING : GROWING}>
        <Content type={type} quadrant={quadrant} />
      </AnimatedView>
    </View>
  );
}

/** Returns the seat of the player whose turn it is. */
function quadrantOnTurn(): Quadrant {
  const { playerQuadMap, turnInfo } = store.getState().gameTable;
  return playerQuadMap[turnInfo.playerId ?? 0] ?? 1;
}

function Content({ type, quadrant }: { type: TOOL_TIPS; quadrant: Quadrant }) {
  if (type === TOOL_TIPS.NONE) return null;
  if (type === TOOL_TIPS.EXTRA_TIME) return <ExtraTimeTip quadrant={quadrant} />;
  if (type === TOOL_TIPS.LIVES_LEFT) return <LivesLeft />;
  return (
    <TipBubble size="regular">
      <TipText {...TOOL_TIP_TEXTS[type]} />
    </TipBubble>
  );
}

const styles = StyleSheet.create({
  place: { alignSelf: 'center', position: 'absolute', zIndex: Z_LEVELS.toolTips },
  untouchable: { pointerEvents: 'none' },
});

const GROWING: Motion = {
  animationDuration: ANIMATION_MS,
  animationFillMode: 'both',
  animationName: keyframes({ from: { transform: [{ scale: 0 }] }, to: { transform: [{ scale: 1 }] } }),
  animationTimingFunction: 'ease-in-out',
};
const SHRINKING: Motion = {
  ...GROWING,
  animationName: keyframes({ from: { transform: [{ scale: 1 }] }, to: { transform: [{ scale: 0 }] } }),
};
