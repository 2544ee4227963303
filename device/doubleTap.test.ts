import type { GestureResponderEvent } from 'react-native';
import { guardPress, isStrayTap, touchListeners } from './doubleTap';

// The second tap of a double tap must not press the button that the first tap has uncovered.

let pressedButtons: string[];
const press = (button: string, event: object) =>
  guardPress(() => pressedButtons.push(button))?.(event as GestureResponderEvent);

/** Each test starts long after the last one, so that their taps do not affect each other. */
let startMs = 0;
beforeEach(() => {
  startMs += 10_000;
  pressedButtons = [];
});

const touchAt = (ms: number, x = 100) => ({ nativeEvent: { timestamp: startMs + ms, pageX: x, pageY: 100 } });
const event = (parts: object) => parts as GestureResponderEvent;

const TAP_DURATION_MS = 60;

interface Tap {
  /** The button below the finger, if any. */
  button?: string;
  atMs: number;
  x?: number;
  /** Where the finger is lifted, if it was dragged. */
  toX?: number;
  isCancelled?: boolean;
}

/** A phone calls `onPress` before it reports the end of the touch, a browser afterwards. */
function tap({ button, atMs, x, toX = x, isCancelled }: Tap, { isPhone }: { isPhone: boolean }) {
  const fingerUp = touchAt(atMs + TAP_DURATION_MS, toX);
  const steps = [
    () => touchListeners[isCancelled ? 'onTouchCancelCapture' : 'onTouchEndCapture'](event(fingerUp)),
    () => button && press(button, { ...fingerUp, currentTarget: button }),
  ];
  touchListeners.onTouchStartCapture(event(touchAt(atMs, x)));
  for (const step of isPhone ? steps.reverse() : steps) step();
}

const tapOnClose = { button: 'Close', atMs: 0 };

describe.each([
  ['phone', true],
  ['browser', false],
])('with the event order of a %s', (_device, isPhone) => {
  test.each<[story: string, taps: Tap[], expectedPresses: string[]]>([
    ['the same button tapped twice', [tapOnClose, { ...tapOnClose, atMs: 200 }], ['Close', 'Close']],
    ['a button uncovered by a closing sheet', [tapOnClose, { button: 'Play', atMs: 310 }], ['Close']],
    [
      'the uncovered button tapped twice more without a pause',
      [tapOnClose, { button: 'Play', atMs: 250 }, { button: 'Play', atMs: 500 }],
      ['Close'],
    ],
    ['the uncovered button tapped after a pause', [tapOnClose, { button: 'Play', atMs: 420 }], ['Close', 'Play']],
    ['a button elsewhere on the screen', [tapOnClose, { button: 'Play', atMs: 200, x: 150 }], ['Close', 'Play']],
    ['a button tapped just after an empty spot', [{ atMs: 0 }, { button: 'Play', atMs: 200 }], ['Play']],
    [
      'a button tapped after a drag',
      [tapOnClose, { atMs: 200, toX: 120 }, { button: 'Play', atMs: 400 }],
      ['Close', 'Play'],
    ],
    [
      'a button tapped after a touch that a scrolling list cancelled',
      [tapOnClose, { atMs: 200, isCancelled: true }, { button: 'Play', atMs: 400 }],
      ['Close', 'Play'],
    ],
    [
      'a button uncovered by a tap that slipped a little',
      [
        { ...tapOnClose, toX: 112 },
        { button: 'Play', atMs: 200 },
      ],
      ['Close'],
    ],
  ])('counts only intended presses: %s', (_story, taps, expectedPresses) => {
    for (const each of taps) tap(each, { isPhone });
    expect(pressedButtons).toEqual(expectedPresses);
  });
});

// The board handles a touch as soon as it starts, which may be before the touch listeners are called.
test('isStrayTap also works before the touch listeners have received the touch', () => {
  tap(tapOnClose, { isPhone: true });
  const touchOnBoard = (ms: number) => event({ ...touchAt(ms), currentTarget: 'board' });
  expect([isStrayTap(touchOnBoard(300)), isStrayTap(touchOnBoard(500))]).toEqual([true, false]);
});

test('a key press works where a tap would be ignored', () => {
  tap(tapOnClose, { isPhone: false });
  // Browsers may report a key press with their own event, which has no `nativeEvent`.
  press('Play', new Event('keyup'));
  expect(pressedButtons).toEqual(['Close', 'Play']);
});
