import type { GestureResponderEvent } from 'react-native';
import { isStray, meant, touchListeners } from './doubleTap';

const act = jest.fn();
const press = meant(act) as (event: GestureResponderEvent) => void;

/** Each run begins long after the last one. */
let startMs = 0;
beforeEach(() => {
  startMs += 10_000;
  act.mockClear();
});

const at = (ms: number, x = 100) => ({ nativeEvent: { timestamp: startMs + ms, pageX: x, pageY: 100 } });
const event = (parts: object) => parts as GestureResponderEvent;

interface Tap {
  /** Without one it falls beside the buttons. */
  button?: string;
  atMs: number;
  x?: number;
  /** Where the finger goes up, when it is drawn there. */
  toX?: number;
  isCancelled?: boolean;
}

/** A phone tells of the press before it tells that the finger is up, a browser after it. */
function tap({ button, atMs, x, toX = x, isCancelled }: Tap, isPhone = false) {
  const up = at(atMs + 60, toX);
  const steps = [
    () => touchListeners[isCancelled ? 'onTouchCancelCapture' : 'onTouchEndCapture'](event(up)),
    () => button && press(event({ ...up, currentTarget: button })),
  ];
  touchListeners.onTouchStartCapture(event(at(atMs, x)));
  for (const step of isPhone ? steps.reverse() : steps) step();
}

const close = { button: 'Close', atMs: 0 };

describe.each([
  ['phone', true],
  ['browser', false],
])('in a %s', (_place, isPhone) => {
  test.each<[story: string, taps: Tap[], presses: number]>([
    ['a button twice', [close, { ...close, atMs: 200 }], 2],
    ['what a closing sheet has uncovered', [close, { button: 'Play', atMs: 310 }], 1],
    ['the same with a third touch', [close, { button: 'Play', atMs: 250 }, { button: 'Play', atMs: 500 }], 1],
    ['the same after a pause', [close, { button: 'Play', atMs: 420 }], 2],
    ['the same elsewhere', [close, { button: 'Play', atMs: 200, x: 150 }], 2],
    ['what was not ready for the first touch', [{ atMs: 0 }, { button: 'Play', atMs: 200 }], 1],
    ['what was drawn there from the button', [close, { atMs: 200, toX: 120 }, { button: 'Play', atMs: 400 }], 2],
    ['the same by a list', [close, { atMs: 200, isCancelled: true }, { button: 'Play', atMs: 400 }], 2],
    [
      'what a slipping finger has uncovered',
      [
        { ...close, toX: 112 },
        { button: 'Play', atMs: 200 },
      ],
      1,
    ],
  ])('%s', (_story, taps, presses) => {
    for (const one of taps) tap(one, isPhone);
    expect(act).toHaveBeenCalledTimes(presses);
  });
});

test('what takes a touch as soon as it comes can ask as well, before the touch is told', () => {
  tap(close, true);
  const touch = (ms: number) => event({ ...at(ms), currentTarget: 'board' });
  expect([isStray(touch(300)), isStray(touch(500))]).toEqual([true, false]);
});

test('a key presses what a finger could not, though a browser tells of it by an event of its own', () => {
  tap(close);
  press(event(new Event('keyup')));
  expect(act).toHaveBeenCalledTimes(2);
});
