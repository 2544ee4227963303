import type { GestureResponderEvent } from 'react-native';

/** Longer than the pause in a double tap. */
const PAUSE_MS = 350;
/** The taps of a double tap lie closer together than two buttons. */
const REACH = 32;
/** No tap moves so far. */
const SLIP = 10;
/** Long enough to read what a tap has led to. */
const REST_MS = 1_000;

interface Touch {
  pageX: number;
  pageY: number;
  /** When the finger has last come or gone. */
  heardAt: number;
  /** The view that it has pressed, or the touches before it on the same spot. */
  pressed?: unknown;
  /** Drawn away or cancelled without a press, it means nothing for the next touch. */
  isDrag?: boolean;
}
let last: Touch | undefined;

const placeOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches?.[0] ?? nativeEvent;
/** A browser tells it beside the event. */
const timeOf = ({ nativeEvent, timeStamp }: GestureResponderEvent) => nativeEvent.timestamp ?? timeStamp;

function wayFrom(touch: Touch, event: GestureResponderEvent): number {
  const { pageX, pageY } = placeOf(event);
  return Math.hypot(pageX - touch.pageX, pageY - touch.pageY);
}

/** The finger has hardly paused, and is still on the same spot. */
const goesOn = (event: GestureResponderEvent): boolean =>
  last !== undefined && !last.isDrag && timeOf(event) - last.heardAt <= PAUSE_MS && wayFrom(last, event) < REACH;

/** A phone has told of the press before, a browser tells of it afterwards. */
function lift(event: GestureResponderEvent, isCancelled = false) {
  tapBurst();
  if (!last) return;
  last.heardAt = timeOf(event);
  last.isDrag ??= isCancelled || wayFrom(last, event) > SLIP;
}

const listeners = new Set<() => void>();
/** Tells of each touch in the app or its popups, and of each press of a mouse, until the returned function is called. */
export function onTouch(listener: () => void) {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
function tellTouch() {
  for (const listener of listeners) listener();
}

/** For the view round the whole app: it hears the touches in popups as well. */
export const touchListeners = {
  onMouseDown: tellTouch,
  onTouchStartCapture: (event: GestureResponderEvent) => {
    tellTouch();
    tapBurst();
    const { pageX, pageY } = placeOf(event);
    last = { pageX, pageY, heardAt: timeOf(event), pressed: goesOn(event) ? last?.pressed : undefined };
  },
  onTouchEndCapture: (event: GestureResponderEvent) => lift(event),
  onTouchCancelCapture: (event: GestureResponderEvent) => lift(event, true),
};

export const lastTouch = () => last && { x: last.pageX, y: last.pageY };

/**
 * Many people tap twice. The second touch means what the first one has pressed: not what a closing sheet has uncovered,
 * nor a button that has come to stand there.
 */
export const isStray = (event: GestureResponderEvent): boolean =>
  goesOn(event) && last?.pressed !== undefined && last.pressed !== event.currentTarget;

function isMeant(event: GestureResponderEvent): boolean {
  // A browser's keys press what is no real button with the browser's own event, which has none within: no touch.
  if (!last || !event.nativeEvent) return true;
  last.isDrag = false;
  if (isStray(event)) return false;
  last.pressed = event.currentTarget;
  return true;
}

/** What a press does, for `onPress`. It hears nothing of the touch, since it may have parameters of its own. */
export const meant = (act: (() => void) | undefined) =>
  act &&
  ((event: GestureResponderEvent) => {
    if (isMeant(event)) act();
  });

const burst = { count: 0, heardAt: 0 };

/**
 * Counts the bursts of taps, wherever they fall: a new one begins after a second without a touch. Whoever asks goes on
 * with the present one, since a mouse and keys are not heard here.
 */
export function tapBurst(): number {
  const now = Date.now();
  // The phone's clock may have been set back.
  if (Math.abs(now - burst.heardAt) >= REST_MS) burst.count++;
  burst.heardAt = now;
  return burst.count;
}
