import { renderHook } from '@testing-library/react-native';
import { useTurningPages } from './useTurningPages';

jest.mock('@react-navigation/native', () => ({ useFocusEffect: require('react').useEffect }));

test('pages stay while a finger holds them, and wait a whole period after it', () => {
  jest.useFakeTimers();
  const { result } = renderHook(() => useTurningPages({ total: 3, width: 360, periodMs: 3_500 }));
  const row = result.current;
  const scrollTo = jest.fn();
  row.ref.current = { scrollTo } as never;
  jest.advanceTimersByTime(3_000);
  // As a phone tells it: the touch ends for the app when the row begins to move.
  row.onTouchStart();
  row.onTouchCancel();
  row.onScrollBeginDrag();
  jest.advanceTimersByTime(10_000);
  expect(scrollTo).not.toHaveBeenCalled();
  row.onScrollEndDrag();
  jest.advanceTimersByTime(3_499);
  expect(scrollTo).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(scrollTo).toHaveBeenCalledTimes(1);
});
