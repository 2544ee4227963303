import type { GestureResponderEvent } from 'react-native';

/** Longer than the pause within a double tap. */
const PAUSE_MS = 350;
/** The taps of a double tap are closer together than two buttons. */
const MAX_DISTANCE = 32;
/** A touch that moves further than this is a drag. */
const DRAG_DISTANCE = 10;
/** Enough time to read what a tap has opened. */
const BURST_PAUSE_MS = 1_000;

interface Touch {
  pageX: number;
  pageY: number;
  /** When the touch started or ended last. */
  lastEventAt: number;
  /** The view that was pressed by this touch, or by the previous ones on the same spot. */
  pressed?: unknown;
  /** Set when the touch was dragged or cancelled: it then doesn't count towards a double tap. */
  isDrag?: boolean;
}
let last: Touch | undefined;

const placeOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches?.[0] ?? nativeEvent;
/** In a browser, the time is a property of the outer event. */
const timeOf = ({ nativeEvent, timeStamp }: GestureResponderEvent) => nativeEvent.timestamp ?? timeStamp;

function distanceFrom(touch: Touch, event: GestureResponderEvent): number {
  const { pageX, pageY } = placeOf(event);
  return Math.hypot(pageX - touch.pageX, pageY - touch.pageY);
}

/** Whether this touch follows the last one without a pause, on the same spot. */
const continuesLastTouch = (event: GestureResponderEvent): boolean =>
  last !== undefined &&
  !last.isDrag &&
  timeOf(event) - last.lastEventAt <= PAUSE_MS &&
  distanceFrom(last, event) < MAX_DISTANCE;

/** On phones, the press is reported before this; in browsers, afterwards. */
function endTouch(event: GestureResponderEvent, isCancelled = false) {
  tapBurst();
  if (!last) return;
  last.lastEventAt = timeOf(event);
  last.isDrag ??= isCancelled || distanceFrom(last, event) > DRAG_DISTANCE;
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
    tapBurst();
    const { pageX, pageY } = placeOf(event);
    last = { pageX, pageY, lastEventAt: timeOf(event), pressed: continuesLastTouch(event) ? last?.pressed : undefined };
  },
  onTouchEndCapture: (event: GestureResponderEvent) => endTouch(event),
  onTouchCancelCapture: (event: GestureResponderEvent) => endTouch(event, true),
};

export const lastTouch = () => last && { x: last.pageX, y: last.pageY };

/**
 * Whether this is the second tap of a double tap but hits another view, such as one that a closing sheet has uncovered,
 * or a button that has just moved there. Many people double-tap buttons: both taps are meant for the first view.
 */
export const isStrayTap = (event: GestureResponderEvent): boolean =>
  continuesLastTouch(event) && last?.pressed !== undefined && last.pressed !== event.currentTarget;

function isIntendedPress(event: GestureResponderEvent): boolean {
  // For keys on anything but a real button, browsers pass their native event, which has no `nativeEvent`.
  if (!last || !event.nativeEvent) return true;
  last.isDrag = false;
  if (isStrayTap(event)) return false;
  last.pressed = event.currentTarget;
  return true;
}

/** Makes an `onPress` handler ignore stray taps. `act` gets no event, since it may have parameters of its own. */
export const guardPress = (act: (() => void) | undefined) =>
  act &&
  ((event: GestureResponderEvent) => {
    if (isIntendedPress(event)) act();
  });

const burst = { count: 0, lastEventAt: 0 };

/**
 * Returns the number of the current burst of taps, anywhere in the app: a new burst starts after a second without a
 * touch. Each call prolongs the current burst, because mouse and keys are not observed here.
 */
export function tapBurst(): number {
  const now = Date.now();
  // The phone's clock may have been set back.
  if (Math.abs(now - burst.lastEventAt) >= BURST_PAUSE_MS) burst.count++;
  burst.lastEventAt = now;
  return burst.count;
}
