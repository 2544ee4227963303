import type { GestureResponderEvent } from 'react-native';
import { meant, touchListeners } from './doubleTap';

const page = { parentNode: null };
const sheet = { parentNode: page };
const close = { parentNode: sheet };
const battle = { parentNode: page };
const icon = { parentNode: battle };

const act = jest.fn();
const press = meant(act) as (event: GestureResponderEvent) => void;

/** Each run begins long after the last one. */
let startMs = 0;
const at = (timestamp: number, pageX = 100, pageY = 100) => ({ nativeEvent: { timestamp, pageX, pageY } });
const event = (parts: object) => parts as GestureResponderEvent;

interface Tap {
  target: object;
  control: object;
  atMs: number;
  x?: number;
}

/** A phone tells of the press before it tells that the finger is up, a browser after it. */
function tap({ target, control, atMs, x }: Tap, isPhone: boolean) {
  const up = at(startMs + atMs + 60, x);
  const steps = [
    () => touchListeners.onTouchEndCapture(event(up)),
    () => press(event({ ...up, currentTarget: control })),
  ];
  touchListeners.onTouchStartCapture(event({ ...at(startMs + atMs, x), target }));
  for (const step of isPhone ? steps.reverse() : steps) step();
}

const closing = { target: close, control: close, atMs: 0 };
const uncovered = { target: icon, control: battle };

test.each<[story: string, taps: Tap[], presses: number]>([
  [
    'a button twice',
    [
      { ...uncovered, atMs: 0 },
      { target: battle, control: battle, atMs: 200 },
    ],
    2,
  ],
  [
    'the card behind a button that has gone',
    [
      { ...uncovered, atMs: 0 },
      { target: page, control: page, atMs: 200 },
    ],
    1,
  ],
  ['what a closing sheet has uncovered', [closing, { ...uncovered, atMs: 310 }], 1],
  ['the same with a third touch', [closing, { ...uncovered, atMs: 250 }, { ...uncovered, atMs: 500 }], 1],
  ['the same after a pause', [closing, { ...uncovered, atMs: 420 }], 2],
  ['the same elsewhere', [closing, { ...uncovered, atMs: 200, x: 150 }], 2],
])('%s', (_story, taps, presses) => {
  for (const isPhone of [true, false]) {
    startMs += 10_000;
    act.mockClear();
    for (const one of taps) tap(one, isPhone);
    expect(act).toHaveBeenCalledTimes(presses);
  }
});

test('a key presses what a finger could not', () => {
  startMs += 10_000;
  act.mockClear();
  tap(closing, false);
  press(event({ nativeEvent: {}, timeStamp: startMs + 100, currentTarget: battle }));
  expect(act).toHaveBeenCalledTimes(2);
});
