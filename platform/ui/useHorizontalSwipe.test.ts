import { renderHook } from '@testing-library/react-native';
import type { GestureResponderEvent } from 'react-native';
import { useHorizontalSwipe } from './useHorizontalSwipe';

const touchAt = (pageX: number, { fingers }: { fingers: number }) =>
  ({ nativeEvent: { pageX, pageY: 400, touches: Array(fingers) } }) as unknown as GestureResponderEvent;

test('a tap is not taken for a swipe while another finger rests on the screen', () => {
  const { result } = renderHook(() => useHorizontalSwipe(() => {}));
  const { onStartShouldSetResponderCapture: start, onMoveShouldSetResponder: isSwipe } = result.current;
  start(touchAt(300, { fingers: 2 }));
  // The resting finger has trembled.
  expect(isSwipe(touchAt(10, { fingers: 2 }))).toBe(false);
  expect(isSwipe(touchAt(10, { fingers: 1 }))).toBe(true);
});
