import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import type { Motion } from '@/device/AnimatedView.types';
import { store } from '@/src/core/store';
import type { Quadrant } from '../../engine/GameTableState';
import { TOOL_TIPS } from '../../engine/TOOL_TIPS';
import { Z_LEVELS } from '../zLevels';
import { ExtraTimeTip } from './ExtraTimeTip';
import { LivesLeft } from './LivesLeft';
import { TipBubble } from './TipBubble';
import { TipText } from './TipText';
import { TOOL_TIP_TEXTS, toolTipPlace } from './toolTips';

const CHANGE_MS = 300;

interface ToolTipProps {
  type: TOOL_TIPS;
  isLeaving: boolean;
  /** Called once the bubble has shrunk to nothing. */
  onLeft: () => void;
}

/** A bubble that grows when it opens and shrinks when it closes. */
export function ToolTipComponent({ type, isLeaving, onLeft }: ToolTipProps) {
  const notifyLeft = useEffectEvent(onLeft);
  useEffect(() => {
    if (!isLeaving) return;
    const timer = setTimeout(() => notifyLeft(), CHANGE_MS);
    return () => clearTimeout(timer);
  }, [isLeaving]);
  // Keep the place while the bubble shrinks, even if the next turn has begun.
  const [quadrant] = useState(seatOnTurn);
  return (
    <View style={[styles.place, toolTipPlace(type, quadrant)]}>
      <AnimatedView role="status" motion={isLeaving ? SHRINKING : GROWING}>
        <Content type={type} quadrant={quadrant} />
      </AnimatedView>
    </View>
  );
}

function seatOnTurn(): Quadrant {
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
  place: { alignSelf: 'center', pointerEvents: 'none', position: 'absolute', zIndex: Z_LEVELS.toolTips },
});

const GROWING: Motion = {
  animationDuration: CHANGE_MS,
  animationFillMode: 'both',
  animationName: keyframes({ from: { transform: [{ scale: 0 }] }, to: { transform: [{ scale: 1 }] } }),
  animationTimingFunction: 'ease-in-out',
};
const SHRINKING: Motion = {
  ...GROWING,
  animationName: keyframes({ from: { transform: [{ scale: 1 }] }, to: { transform: [{ scale: 0 }] } }),
};
