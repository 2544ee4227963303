import { useRef } from 'react';
import type { GestureResponderEvent, ViewStyle } from 'react-native';
import { isOnHorizontalScroll } from '@/device/horizontalScroll';
import { normalize } from '@/platform/core/theme/normalize';
import { isPopupOpen } from './popups/openPopups';

/** Well beyond the distance at which a list starts to scroll and takes over the touch. */
const MIN_DISTANCE = normalize(40);

/** A style for lists in the view: without it, browsers would handle horizontal swipes themselves. Phones ignore it. */
export const noBrowserSwipe = { touchAction: 'pan-y pinch-zoom' } as ViewStyle;

/** Returns touch handlers for a view whose tabs change with a swipe. A button under the finger is not pressed. */
export function useHorizontalSwipe(onSwipe: (direction: 'next' | 'previous') => void) {
  const touchStart = useRef({ x: 0, y: 0 });
  return {
    onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
      touchStart.current = { x: pageX, y: pageY };
      return false;
    },
    onMoveShouldSetResponder: ({ nativeEvent: { pageX, pageY, target, touches } }: GestureResponderEvent) => {
      // The event may be about a finger that only rests on the screen, far from the one that taps a button.
      if (touches.length > 1) return false;
      const distance = Math.abs(pageX - touchStart.current.x);
      const isHorizontal = distance > 2 * Math.abs(pageY - touchStart.current.y);
      // On phones, touches on a popup are also reported to the view that opened it.
      return distance > MIN_DISTANCE && isHorizontal && !isPopupOpen() && !isOnHorizontalScroll(target);
    },
    onResponderGrant: ({ nativeEvent }: GestureResponderEvent) =>
      onSwipe(nativeEvent.pageX < touchStart.current.x ? 'next' : 'previous'),
  };
}
