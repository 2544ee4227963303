import { inSafari } from './system';

// Chromium only presses a button after a short touch that stays in place. Many players hold it for longer than half a
// second, or their finger slides a little, for example in a bus. This presses the button when such a finger is lifted.

const BUTTONS = ':is(button, [role=button], [role=tab], [role=radio], [role=checkbox], [role=switch])';
/** Within these limits, the browser always presses the button itself. Up to about 500 ms, it may. */
const TAP = { maxMs: 300, maxDistance: 6 };
/** A longer touch, or one that went further away, is not meant as a press. */
const PRESS = { maxMs: 2_000, maxDistance: 16 };
/** If a list has scrolled this recently, the touch may only be meant to stop it. */
const SCROLL_PAUSE_MS = 200;

/** A touch this soon after the last one may be the second of a double tap, meant for what was there before. */
const DOUBLE_TAP_PAUSE_MS = 350;
let lastTouchEndedAt = Number.NEGATIVE_INFINITY;

interface Touched {
  button: HTMLElement;
  name: string;
  startedAt: number;
  x: number;
  y: number;
  /** How far the finger has been from where it came down, sideways and vertically. */
  slideX: number;
  slideY: number;
}
/** The button below the only finger. Undefined once the touch can't be a press any more. */
let touched: Touched | undefined;

/** When `endTouch` last pressed a button. The browser's own click, if any, would have almost the same time. */
let pressedAt = Number.NEGATIVE_INFINITY;
const SAME_TOUCH_MS = 50;

/** When each element scrolled last, by the clock of events. */
const scrollTimes = new WeakMap<EventTarget, number>();

function noteScroll({ target, timeStamp }: Event) {
  // If the whole page scrolls, the event comes from the document.
  const scroller = target === document ? document.documentElement : target;
  if (scroller) scrollTimes.set(scroller, timeStamp);
}

const buttonAround = (element: Element | null) => element?.closest<HTMLElement>(BUTTONS) ?? undefined;
const nameOf = (button: HTMLElement) => `${button.ariaLabel} ${button.textContent}`;

const scrolls = (overflow: string) => overflow === 'auto' || overflow === 'scroll';

/** Whether the touch may have been meant for something around the button, which scrolls or can be dragged. */
function isForSurroundings({ button, startedAt, slideX, slideY }: Touched): boolean {
  for (let element: HTMLElement | null = button; element; element = element.parentElement) {
    if ((scrollTimes.get(element) ?? Number.NEGATIVE_INFINITY) > startedAt - SCROLL_PAUSE_MS) return true;
    const { overflowX, overflowY, touchAction } = getComputedStyle(element);
    if (slideX > TAP.maxDistance && (scrolls(overflowX) || touchAction === 'none')) return true;
    // A list that is too short to scroll can still be pulled down to refresh it.
    if (slideY > TAP.maxDistance && (scrolls(overflowY) || touchAction === 'none')) return true;
  }
  return false;
}

function startTouch({ target, timeStamp, touches }: TouchEvent) {
  const [finger, secondFinger] = touches;
  const button = buttonAround(target as Element);
  touched =
    finger && !secondFinger && button && timeStamp - lastTouchEndedAt > DOUBLE_TAP_PAUSE_MS
      ? {
          button,
          name: nameOf(button),
          startedAt: timeStamp,
          x: finger.clientX,
          y: finger.clientY,
          slideX: 0,
          slideY: 0,
        }
      : undefined;
}

function moveTo(finger: Touch | undefined) {
  if (!touched || !finger) return;
  touched.slideX = Math.max(touched.slideX, Math.abs(finger.clientX - touched.x));
  touched.slideY = Math.max(touched.slideY, Math.abs(finger.clientY - touched.y));
}

function endTouch(event: TouchEvent) {
  lastTouchEndedAt = event.timeStamp;
  const [finger] = event.changedTouches;
  moveTo(finger);
  const touch = touched;
  touched = undefined;
  // Something may block taps, such as `DoubleTapGuard`.
  if (!touch || !finger || event.defaultPrevented) return;
  const durationMs = event.timeStamp - touch.startedAt;
  const distance = Math.hypot(touch.slideX, touch.slideY);
  if (durationMs < TAP.maxMs && distance <= TAP.maxDistance) return;
  if (durationMs > PRESS.maxMs || distance > PRESS.maxDistance) return;
  const { clientX, clientY } = finger;
  const spot = document.elementFromPoint(clientX, clientY);
  if (!spot || buttonAround(spot) !== touch.button || nameOf(touch.button) !== touch.name) return;
  // What is around a disabled button would get the click instead, such as a card that can be pressed itself.
  if (touch.button.matches(':disabled') || isForSurroundings(touch)) return;
  // Without `preventDefault`, the browser may press the button as well. After a slide, it never does.
  if (event.cancelable) event.preventDefault();
  pressedAt = event.timeStamp;
  // Closes the keyboard of a text field, as a short touch does.
  touch.button.focus({ preventScroll: true });
  // `guardPress` recognises double taps by position and time. On a busy phone, the touch ended much earlier than now.
  const click = new MouseEvent('click', { bubbles: true, cancelable: true, clientX, clientY });
  Object.defineProperty(click, 'timeStamp', { value: event.timeStamp });
  spot.dispatchEvent(click);
}

/** Makes sure that no touch presses twice. The `detail` is 0 if a key or a screen reader presses. */
function stopSecondPress(event: MouseEvent) {
  if (!event.isTrusted || event.detail === 0 || event.timeStamp - pressedAt > SAME_TOUCH_MS) return;
  event.stopImmediatePropagation();
  event.preventDefault();
}

// Safari is left alone, as this was made for Chromium.
if (!inSafari) {
  const early = { capture: true, passive: true };
  window.addEventListener('scroll', noteScroll, early);
  window.addEventListener('touchstart', startTouch, early);
  window.addEventListener('touchmove', ({ touches }) => moveTo(touches[0]), early);
  window.addEventListener('touchcancel', () => (touched = undefined), early);
  window.addEventListener('click', stopSecondPress, true);
  // After the app's own listeners, like a click of the browser.
  window.addEventListener('touchend', endTouch, { passive: false });
}
