import type { GestureResponderEvent } from 'react-native';

/** Longer than the pause in a double tap. */
const PAUSE_MS = 350;
/** The taps of a double tap lie closer together than two buttons. */
const REACH = 32;

/** The touches that have followed each other on one spot. */
interface Taps {
  pageX: number;
  pageY: number;
  /** When the finger has last come or gone. */
  heardAt: number;
  /** All that lay under the first of them, from the smallest view to the whole page; or the one that it has pressed. */
  views: ReadonlySet<unknown>;
}
let taps: Taps | undefined;

const placeOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches?.[0] ?? nativeEvent;
/** A browser tells it beside the event. */
const timeOf = ({ nativeEvent, timeStamp }: GestureResponderEvent) => nativeEvent.timestamp ?? timeStamp;

function viewsUnder({ target }: GestureResponderEvent): Set<unknown> {
  const views = new Set<unknown>();
  for (let view = target as unknown as Node | null; view; view = view.parentNode) views.add(view);
  return views;
}

function goesOn(event: GestureResponderEvent): boolean {
  if (!taps || timeOf(event) - taps.heardAt > PAUSE_MS) return false;
  const { pageX, pageY } = placeOf(event);
  return Math.hypot(pageX - taps.pageX, pageY - taps.pageY) < REACH;
}

const lift = (event: GestureResponderEvent) => {
  if (taps) taps.heardAt = timeOf(event);
};

/** For the view round the whole app: it hears the touches in popups as well. */
export const touchListeners = {
  onTouchStartCapture: (event: GestureResponderEvent) => {
    const { pageX, pageY } = placeOf(event);
    const views = taps && goesOn(event) ? taps.views : viewsUnder(event);
    taps = { pageX, pageY, heardAt: timeOf(event), views };
  },
  onTouchEndCapture: lift,
  onTouchCancelCapture: lift,
};

export const lastTouch = () => taps && { x: taps.pageX, y: taps.pageY };

/**
 * Many people tap twice. The second touch means what was there at the first one: not what a closing sheet has uncovered,
 * nor a button that has come to stand there.
 */
export const isStray = (event: GestureResponderEvent): boolean =>
  taps !== undefined && goesOn(event) && !taps.views.has(event.currentTarget);

/** What a press does, for `onPress`. It hears nothing of the touch, since it may have parameters of its own. */
export const meant = (act: (() => void) | undefined) =>
  act &&
  ((event: GestureResponderEvent) => {
    if (isStray(event)) return;
    // The card behind a button was not meant.
    if (taps) taps.views = new Set([event.currentTarget]);
    act();
  });
