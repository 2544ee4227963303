import type { GestureResponderEvent } from 'react-native';
import { guardPress, isStrayTap, touchListeners } from './doubleTap';

const act = jest.fn();
const press = guardPress(act) as (event: GestureResponderEvent) => void;

/** Each test starts long after the last one, so that their taps do not affect each other. */
let startMs = 0;
beforeEach(() => {
  startMs += 10_000;
  act.mockClear();
});

const at = (ms: number, x = 100) => ({ nativeEvent: { timestamp: startMs + ms, pageX: x, pageY: 100 } });
const event = (parts: object) => parts as GestureResponderEvent;

interface Tap {
  /** Without a button, the tap hits none. */
  button?: string;
  atMs: number;
  x?: number;
  /** Where the finger is lifted, if it was dragged. */
  toX?: number;
  isCancelled?: boolean;
}

/** A phone reports the press before the end of the touch, a browser after it. */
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
])('with the event order of a %s', (_place, isPhone) => {
  test.each<[story: string, taps: Tap[], presses: number]>([
    ['the same button tapped twice', [close, { ...close, atMs: 200 }], 2],
    ['a button uncovered by a closing sheet', [close, { button: 'Play', atMs: 310 }], 1],
    ['the uncovered button tapped twice', [close, { button: 'Play', atMs: 250 }, { button: 'Play', atMs: 500 }], 1],
    ['the uncovered button tapped after a pause', [close, { button: 'Play', atMs: 420 }], 2],
    ['a button elsewhere on the screen', [close, { button: 'Play', atMs: 200, x: 150 }], 2],
    ['a button that was not there at the first tap', [{ atMs: 0 }, { button: 'Play', atMs: 200 }], 1],
    ['a button tapped after a drag', [close, { atMs: 200, toX: 120 }, { button: 'Play', atMs: 400 }], 2],
    [
      'a button tapped after a touch that a scrolling list cancelled',
      [close, { atMs: 200, isCancelled: true }, { button: 'Play', atMs: 400 }],
      2,
    ],
    [
      'a button uncovered by a tap that slipped a little',
      [
        { ...close, toX: 112 },
        { button: 'Play', atMs: 200 },
      ],
      1,
    ],
  ])('counts only intended presses: %s', (_story, taps, presses) => {
    for (const one of taps) tap(one, isPhone);
    expect(act).toHaveBeenCalledTimes(presses);
  });
});

test('isStrayTap also works before the touch listeners have received the touch', () => {
  tap(close, true);
  const touch = (ms: number) => event({ ...at(ms), currentTarget: 'board' });
  expect([isStrayTap(touch(300)), isStrayTap(touch(500))]).toEqual([true, false]);
});

test('a key press works where a tap would be ignored, although browsers report it with a native event', () => {
  tap(close);
  press(event(new Event('keyup')));
  expect(act).toHaveBeenCalledTimes(2);
});
