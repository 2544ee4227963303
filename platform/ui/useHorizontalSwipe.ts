import { useRef } from 'react';
import type { GestureResponderEvent, ViewStyle } from 'react-native';
import { isOnHorizontalScroll } from '@/device/horizontalScroll';
import { normalize } from '@/platform/core/theme/normalize';
import { isPopupOpen } from './popups/openPopups';

/** Well beyond the distance at which a list starts to scroll and takes over the touch. */
const DISTANCE = normalize(40);

/** For the lists in the view: otherwise a browser handles horizontal swipes itself. Phones ignore it. */
export const noBrowserSwipe = { touchAction: 'pan-y pinch-zoom' } as ViewStyle;

/** Lets a horizontal swipe switch a view's tabs. Cancels the press that the touch had started. */
export function useHorizontalSwipe(onSwipe: (to: 'next' | 'previous') => void) {
  const down = useRef({ x: 0, y: 0 });
  return {
    onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
      down.current = { x: pageX, y: pageY };
      return false;
    },
    onMoveShouldSetResponder: ({ nativeEvent: { pageX, pageY, target } }: GestureResponderEvent) => {
      const moved = Math.abs(pageX - down.current.x);
      const isHorizontal = moved > 2 * Math.abs(pageY - down.current.y);
      // On phones, touches on a popup are also reported to the view that opened it.
      return moved > DISTANCE && isHorizontal && !isPopupOpen() && !isOnHorizontalScroll(target);
    },
    onResponderGrant: ({ nativeEvent }: GestureResponderEvent) =>
      onSwipe(nativeEvent.pageX < down.current.x ? 'next' : 'previous'),
  };
}
