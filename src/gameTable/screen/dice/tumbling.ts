import type { ViewStyle } from 'react-native';
import { keyframes } from '@/device/AnimatedView';
import type { Frames, Motion } from '@/device/AnimatedView.types';

/** The faces in the order in which a rolling die shows them, and the direction in which each one leaves. */
const TURNS = [
  { face: 3, to: 'up' },
  { face: 6, to: 'left' },
  { face: 2, to: 'up' },
  { face: 5, to: 'left' },
  { face: 1, to: 'up' },
  { face: 4, to: 'left' },
] as const;

const TURN_MS = 100;
/** Enough steps for a smooth rotation. */
const ANGLES = [0, 30, 60, 90];

/** How far an edge-on face is off-centre, in percent of the die. Below 50, so that round corners leave no gap. */
const EDGE_OFFSET = 45;

type Side = (typeof TURNS)[number]['to'];

/** Returns a face seen at an angle, narrower and off-centre: 0 degrees faces the player, 90 is edge-on. */
function faceAtAngle(degrees: number, side: Side, isLeaving: boolean): ViewStyle {
  const angle = (degrees * Math.PI) / 180;
  const offset = `${(isLeaving ? -EDGE_OFFSET : EDGE_OFFSET) * Math.sin(angle)}%` as const;
  const size = Math.max(0, Math.cos(angle));
  const isUp = side === 'up';
  return {
    transform: [
      { translateX: isUp ? '0%' : offset },
      { translateY: isUp ? offset : '0%' },
      { scaleX: isUp ? 1 : size },
      { scaleY: isUp ? size : 1 },
    ],
  };
}

const HIDDEN_FACE: ViewStyle = {
  transform: [{ translateX: '0%' }, { translateY: '0%' }, { scaleX: 0 }, { scaleY: 0 }],
};

/** Each face enters while the previous one leaves, and leaves while the next one enters. */
function tumble(place: number): Motion {
  const before = TURNS.at(place - 1) ?? TURNS[0];
  const own = TURNS[place] ?? TURNS[0];
  const share = 100 / TURNS.length;
  const frames: Frames = {};
  const at = (turns: number, look: ViewStyle) => {
    frames[`${Number((turns * share).toFixed(3))}%`] = look;
  };
  for (const angle of ANGLES) at(angle / 90, faceAtAngle(angle, own.to, true));
  // Hidden until it is shown again.
  at(1.01, HIDDEN_FACE);
  at(TURNS.length - 1.01, HIDDEN_FACE);
  for (const angle of ANGLES) at(TURNS.length - angle / 90, faceAtAngle(angle, before.to, false));
  return {
    animationDelay: (place - TURNS.length) * TURN_MS,
    animationDuration: TURNS.length * TURN_MS,
    animationIterationCount: 'infinite',
    animationName: keyframes(frames),
    animationTimingFunction: 'linear',
  };
}

export const tumbling: Readonly<Record<number, Motion>> = Object.fromEntries(
  TURNS.map(({ face }, place) => [face, tumble(place)]),
);
