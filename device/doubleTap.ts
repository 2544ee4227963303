import type { GestureResponderEvent } from 'react-native';

// Many people double-tap buttons. If the first tap closes a sheet, the second one hits the button below it, which may
// cost money. So this module remembers the last touch, and on the same spot ignores a quick tap on another button.

/** Longer than the pause within a double tap. */
const DOUBLE_TAP_PAUSE_MS = 350;
/** Taps that are further apart than this are no double tap. */
const MAX_DISTANCE = 32;
/** A touch that moves further than this is a drag. */
const DRAG_DISTANCE = 10;
/** A burst of taps ends after this pause, which is enough time to read a message that a tap has opened. */
const BURST_PAUSE_MS = 1_000;

interface Touch {
  pageX: number;
  pageY: number;
  /** When the touch ended or, until then, when it started. */
  lastEventAt: number;
  /** The view that was pressed by this touch, or by the previous ones on the same spot. */
  pressed?: unknown;
  /** Whether the touch was dragged or cancelled: it then isn't part of a double tap. Undefined until it ends. */
  isDrag?: boolean;
}
let lastTouch: Touch | undefined;

const positionOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches?.[0] ?? nativeEvent;
/** In a browser, the time is a property of the outer event. */
const timeOf = ({ nativeEvent, timeStamp }: GestureResponderEvent) => nativeEvent.timestamp ?? timeStamp;

function distanceFrom(touch: Touch, event: GestureResponderEvent): number {
  const { pageX, pageY } = positionOf(event);
  return Math.hypot(pageX - touch.pageX, pageY - touch.pageY);
}

/** Whether the event belongs to the last touch, or to one that follows that touch at once, on the same spot. */
const continuesLastTouch = (event: GestureResponderEvent): boolean =>
  lastTouch !== undefined &&
  !lastTouch.isDrag &&
  timeOf(event) - lastTouch.lastEventAt <= DOUBLE_TAP_PAUSE_MS &&
  distanceFrom(lastTouch, event) < MAX_DISTANCE;

/** On phones, a button's `onPress` is called before `endTouch`; in browsers, afterwards. */
function endTouch(event: GestureResponderEvent, { isCancelled }: { isCancelled: boolean }) {
  continueTapBurst();
  if (!lastTouch) return;
  lastTouch.lastEventAt = timeOf(event);
  lastTouch.isDrag ??= isCancelled || distanceFrom(lastTouch, event) > DRAG_DISTANCE;
}

const listeners = new Set<() => void>();
/** Calls the listener for each touch in the app or its popups, and each mouse press. Returns a function to stop. */
export function onTouch(listener: () => void) {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
function notifyTouch() {
  for (const listener of listeners) listener();
}

/** For the view around the whole app, which also receives the touches in popups. */
export const touchListeners = {
  onMouseDown: notifyTouch,
  onTouchStartCapture: (event: GestureResponderEvent) => {
    notifyTouch();
    continueTapBurst();
    const { pageX, pageY } = positionOf(event);
    // Inherited from the previous tap on this spot, so that `isStrayTap` can compare the two.
    const pressed = continuesLastTouch(event) ? lastTouch?.pressed : undefined;
    lastTouch = { pageX, pageY, lastEventAt: timeOf(event), pressed };
  },
  onTouchEndCapture: (event: GestureResponderEvent) => endTouch(event, { isCancelled: false }),
  onTouchCancelCapture: (event: GestureResponderEvent) => endTouch(event, { isCancelled: true }),
};

export const lastTouchPosition = () => lastTouch && { x: lastTouch.pageX, y: lastTouch.pageY };

/**
 * Whether this is the second tap of a double tap but hits another view than the first, such as one that a closing sheet
 * has uncovered, or a button that has just moved there. The player meant the first view with both taps.
 */
export const isStrayTap = (event: GestureResponderEvent): boolean =>
  // `lastTouch` is the first tap or already the second, which has inherited `pressed` from the first.
  continuesLastTouch(event) && lastTouch?.pressed !== undefined && lastTouch.pressed !== event.currentTarget;

function isIntendedPress(event: GestureResponderEvent): boolean {
  // When a key presses anything but a real button, browsers pass their own event, which has no `nativeEvent`.
  if (!lastTouch || !event.nativeEvent) return true;
  // A touch that presses a button is a tap, however far the finger has slipped.
  lastTouch.isDrag = false;
  if (isStrayTap(event)) return false;
  lastTouch.pressed = event.currentTarget;
  return true;
}

/** Makes an `onPress` handler ignore stray taps. Calls it without the event, so it may have optional parameters. */
export const guardPress = (onPress: (() => void) | undefined) =>
  onPress &&
  ((event: GestureResponderEvent) => {
    if (isIntendedPress(event)) onPress();
  });

const burst = { count: 0, lastEventAt: 0 };

/**
 * Returns the number of the current burst of taps: a new burst starts after a second without any touch in the app.
 * If a tap has opened a message, the player cannot have read it within the same burst. Each call counts as a tap too,
 * because presses by mouse or key are not observed here.
 */
export function continueTapBurst(): number {
  const now = Date.now();
  // The difference is negative if the phone's clock was set back.
  if (Math.abs(now - burst.lastEventAt) >= BURST_PAUSE_MS) burst.count++;
  burst.lastEventAt = now;
  return burst.count;
}
