import { useRef } from 'react';
import type { GestureResponderEvent, ViewStyle } from 'react-native';
import { isOnSidewaysRow } from '@/device/sidewaysRow';
import { normalize } from '@/platform/core/theme/normalize';
import { isPopupOpen } from './popups/openPopups';

/** Well past where a list begins to scroll: that has the finger to itself from then on. */
const DISTANCE = normalize(40);

/** For the lists in it: else a browser keeps level moves to itself. Phones pass over it. */
export const levelMovesAreOurs = { touchAction: 'pan-y pinch-zoom' } as ViewStyle;

/** For a view whose tabs a finger turns. The press that the finger had begun is dropped. */
export function useSideSwipe(onSwipe: (to: 'next' | 'previous') => void) {
  const down = useRef({ x: 0, y: 0 });
  return {
    onStartShouldSetResponderCapture: ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
      down.current = { x: pageX, y: pageY };
      return false;
    },
    onMoveShouldSetResponder: ({ nativeEvent: { pageX, pageY, target } }: GestureResponderEvent) => {
      const aside = Math.abs(pageX - down.current.x);
      const isLevel = aside > 2 * Math.abs(pageY - down.current.y);
      // Phones tell of a finger on a popup also what the popup was opened from.
      return aside > DISTANCE && isLevel && !isPopupOpen() && !isOnSidewaysRow(target);
    },
    onResponderGrant: ({ nativeEvent }: GestureResponderEvent) =>
      onSwipe(nativeEvent.pageX < down.current.x ? 'next' : 'previous'),
  };
}
