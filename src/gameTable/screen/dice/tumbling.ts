import type { ViewStyle } from 'react-native';
import { keyframes } from '@/device/AnimatedView';
import type { Frames, Motion } from '@/device/AnimatedView.types';

// While the die rolls, its six faces replace one another. Each one has its own endless animation: it appears while the
// previous face turns away, turns away while the next one appears, and is hidden for the rest of the cycle.

/** The faces in the order in which a rolling die shows them, and the direction in which each one turns away. */
const TURNS = [
  { face: 3, exit: 'up' },
  { face: 6, exit: 'left' },
  { face: 2, exit: 'up' },
  { face: 5, exit: 'left' },
  { face: 1, exit: 'up' },
  { face: 4, exit: 'left' },
] as const;

const TURN_MS = 100;
/** The angles, in degrees, for which a turn has a keyframe. */
const ANGLES = [0, 30, 60, 90];

/** How far an edge-on face is off-centre, in percent of the die. Below 50, so that round corners leave no gap. */
const EDGE_OFFSET = 45;

type Direction = (typeof TURNS)[number]['exit'];

/** Returns a face seen at an angle, narrower and off-centre: at 0 degrees it faces the player, at 90 it is edge-on. */
function faceAtAngle(degrees: number, direction: Direction, isLeaving: boolean): ViewStyle {
  const angle = (degrees * Math.PI) / 180;
  const offset = `${(isLeaving ? -EDGE_OFFSET : EDGE_OFFSET) * Math.sin(angle)}%` as const;
  const size = Math.max(0, Math.cos(angle));
  const isUp = direction === 'up';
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

/** Returns the animation of the face at an index of `TURNS`. It starts when the face is fully visible. */
function tumble(index: number): Motion {
  const previous = TURNS.at(index - 1) ?? TURNS[0];
  const own = TURNS[index] ?? TURNS[0];
  const turnPercent = 100 / TURNS.length;
  const frames: Frames = {};
  const addFrame = (turnsSinceStart: number, look: ViewStyle) => {
    frames[`${Number((turnsSinceStart * turnPercent).toFixed(3))}%`] = look;
  };
  for (const angle of ANGLES) addFrame(angle / 90, faceAtAngle(angle, own.exit, true));
  // Hidden from just after the first turn until just before the last one.
  addFrame(1.01, HIDDEN_FACE);
  addFrame(TURNS.length - 1.01, HIDDEN_FACE);
  for (const angle of ANGLES) addFrame(TURNS.length - angle / 90, faceAtAngle(angle, previous.exit, false));
  return {
    // Negative, so that the animation of each face has already reached its part of the cycle when the roll begins.
    animationDelay: (index - TURNS.length) * TURN_MS,
    animationDuration: TURNS.length * TURN_MS,
    animationIterationCount: 'infinite',
    animationName: keyframes(frames),
    animationTimingFunction: 'linear',
  };
}

export const tumbling: Readonly<Record<number, Motion>> = Object.fromEntries(
  TURNS.map(({ face }, index) => [face, tumble(index)]),
);
