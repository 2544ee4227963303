/** @jest-environment jsdom */
import './patientPress.web';

interface Step {
  type: 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel' | 'scroll';
  atMs: number;
  x?: number;
  y?: number;
  fingers?: number;
  /** Whether the whole page scrolls, as on a phone that is turned sideways, instead of the list. */
  isPage?: boolean;
}

const touch = (atMs: number, { x, y }: { x?: number; y?: number } = {}): Step[] => [
  { type: 'touchstart', atMs: 0 },
  { type: 'touchmove', atMs: atMs / 2, x, y },
  { type: 'touchend', atMs, x, y, fingers: 0 },
];
const LONG = touch(700);

let now = 0;
/** Returns which button was pressed and when, and whether the browser was kept from pressing it as well. */
function run(steps: Step[], beforeEnd = () => {}) {
  now += 10_000;
  const startedAt = now;
  const button = document.querySelector('button') as HTMLElement;
  const pressed: string[] = [];
  document.onclick = ({ target, timeStamp }) =>
    pressed.push(`${(target as HTMLElement).id} at ${timeStamp - startedAt}`);
  let isPrevented = false;
  for (const { type, atMs, x = 0, y = 0, fingers = 1, isPage } of steps) {
    if (type === 'touchend') beforeEnd();
    const finger = { clientX: 50 + x, clientY: 50 + y };
    const event = new Event(type, { bubbles: type !== 'scroll', cancelable: true });
    const touches = Array(fingers).fill(finger);
    Object.defineProperty(event, 'timeStamp', { value: startedAt + atMs });
    Object.assign(event, { touches, changedTouches: [finger] });
    const scroller = isPage ? document : document.querySelector('#list');
    const target = type === 'scroll' ? scroller : button;
    isPrevented = !target?.dispatchEvent(event);
  }
  return { pressed: pressed.join(), isPrevented };
}

beforeEach(() => {
  document.body.innerHTML =
    '<div id="list" style="overflow-x: hidden; overflow-y: auto"><button id="play">Play ₹10</button></div><div id="guard"></div>';
  document.elementFromPoint = () => document.querySelector('button');
});

test.each<[touch: string, steps: Step[], pressed: string]>([
  ['is long', LONG, 'play at 700'],
  ['slides a little', touch(80, { x: 12 }), 'play at 80'],
])('a touch that %s presses the button once, at the time when it ended', (_touch, steps, pressed) => {
  expect(run(steps)).toEqual({ pressed, isPrevented: true });
});

const setText = (text: string) => () => {
  (document.querySelector('button') as HTMLElement).textContent = text;
};
const disable = () => {
  (document.querySelector('button') as HTMLButtonElement).disabled = true;
};
const cover = () => {
  document.elementFromPoint = () => document.querySelector('#guard');
};
const [start, move, end] = LONG as [Step, Step, Step];

test.each<[touch: string, steps: Step[], beforeEnd?: () => void]>([
  ['is short', touch(80)],
  ['lasts too long', touch(2_100)],
  ['slides too far', touch(700, { x: 20 })],
  ['slides far and returns', [start, { ...move, y: 60 }, end]],
  ['may be pulling the list', touch(80, { y: 12 })],
  ['stops a scrolling list', [{ type: 'scroll', atMs: -50 }, ...LONG]],
  ['stops a scrolling page', [{ type: 'scroll', atMs: -50, isPage: true }, ...LONG]],
  ['ends a double tap', [...touch(80), ...LONG.map((step) => ({ ...step, atMs: step.atMs + 300 }))]],
  ['is joined by a second finger', [start, { ...start, atMs: 100, fingers: 2 }, end]],
  ['is cancelled', [start, { ...move, type: 'touchcancel' }, end]],
  ['ends on another price', LONG, setText('Play ₹50')],
  ['ends on something that has appeared', LONG, cover],
  ['ends on a disabled button', LONG, disable],
  [
    'something else has handled',
    LONG,
    () => window.addEventListener('touchend', (event) => event.preventDefault(), { capture: true, once: true }),
  ],
])('a touch that %s is left to the browser', (_touch, steps, beforeEnd = () => {}) => {
  expect(run(steps, beforeEnd).pressed).toBe('');
});
