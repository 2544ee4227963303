import type { ViewStyle } from 'react-native';
import { keyframes } from '@/device/AnimatedView';
import type { Frames, Motion } from '@/device/AnimatedView.types';

/** The faces in the order in which a rolling die turns them up, and where each goes when the next one comes. */
const TURNS = [
  { face: 3, to: 'up' },
  { face: 6, to: 'left' },
  { face: 2, to: 'up' },
  { face: 5, to: 'left' },
  { face: 1, to: 'up' },
  { face: 4, to: 'left' },
] as const;

const TURN_MS = 100;
/** Enough for a round movement. */
const ANGLES = [0, 30, 60, 90];

/** How far an edge-on face is off the middle, in percent of the die. Less than half, so that round corners leave no gap. */
const REACH = 45;

type Side = (typeof TURNS)[number]['to'];

/** A face seen at an angle: narrower, and off the middle. Facing the player it is at 0 degrees, edge-on at 90. */
function seenAt(degrees: number, side: Side, isLeaving: boolean): ViewStyle {
  const angle = (degrees * Math.PI) / 180;
  const offset = `${(isLeaving ? -REACH : REACH) * Math.sin(angle)}%` as const;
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

const UNSEEN: ViewStyle = {
  transform: [{ translateX: '0%' }, { translateY: '0%' }, { scaleX: 0 }, { scaleY: 0 }],
};

/** Each face comes in while the one before it leaves, and leaves while the next one comes. */
function tumble(place: number): Motion {
  const before = TURNS.at(place - 1) ?? TURNS[0];
  const own = TURNS[place] ?? TURNS[0];
  const share = 100 / TURNS.length;
  const frames: Frames = {};
  const at = (turns: number, look: ViewStyle) => {
    frames[`${Number((turns * share).toFixed(3))}%`] = look;
  };
  for (const angle of ANGLES) at(angle / 90, seenAt(angle, own.to, true));
  // Until its turn comes round again.
  at(1.01, UNSEEN);
  at(TURNS.length - 1.01, UNSEEN);
  for (const angle of ANGLES) at(TURNS.length - angle / 90, seenAt(angle, before.to, false));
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
