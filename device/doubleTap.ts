import type { GestureResponderEvent } from 'react-native';

/** Longer than the pause in a double tap. */
const PAUSE_MS = 350;
/** The taps of a double tap lie closer together than two buttons. */
const REACH = 32;

interface Touch {
  pageX: number;
  pageY: number;
  /** When the finger has last come or gone. */
  heardAt: number;
  /** The view that it has pressed, or the touches before it on the same spot. */
  pressed?: unknown;
}
let last: Touch | undefined;

const placeOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches?.[0] ?? nativeEvent;
/** A browser tells it beside the event. */
const timeOf = ({ nativeEvent, timeStamp }: GestureResponderEvent) => nativeEvent.timestamp ?? timeStamp;

/** The finger has hardly paused, and is still on the same spot. */
function goesOn(event: GestureResponderEvent): boolean {
  if (!last || timeOf(event) - last.heardAt > PAUSE_MS) return false;
  const { pageX, pageY } = placeOf(event);
  return Math.hypot(pageX - last.pageX, pageY - last.pageY) < REACH;
}

const lift = (event: GestureResponderEvent) => {
  if (last) last.heardAt = timeOf(event);
};

/** For the view round the whole app: it hears the touches in popups as well. */
export const touchListeners = {
  onTouchStartCapture: (event: GestureResponderEvent) => {
    const { pageX, pageY } = placeOf(event);
    last = { pageX, pageY, heardAt: timeOf(event), pressed: goesOn(event) ? last?.pressed : undefined };
  },
  onTouchEndCapture: lift,
  onTouchCancelCapture: lift,
};

export const lastTouch = () => last && { x: last.pageX, y: last.pageY };

/**
 * Many people tap twice. The second touch means what the first one has pressed: not what a closing sheet has uncovered,
 * nor a button that has come to stand there.
 */
export const isStray = (event: GestureResponderEvent): boolean =>
  goesOn(event) && last?.pressed !== undefined && last.pressed !== event.currentTarget;

/** What a press does, for `onPress`. It hears nothing of the touch, since it may have parameters of its own. */
export const meant = (act: (() => void) | undefined) =>
  act &&
  ((event: GestureResponderEvent) => {
    if (isStray(event)) return;
    if (last) last.pressed = event.currentTarget;
    act();
  });
