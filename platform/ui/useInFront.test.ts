import { renderHook } from '@testing-library/react-native';
import { useInFront } from './useInFront';

const mockListeners = new Set<() => void>();
const mockNavigation = {
  isFocused: () => false,
  addListener: (_event: 'focus', listener: () => void) => {
    mockListeners.add(listener);
    return () => mockListeners.delete(listener);
  },
};
jest.mock('@react-navigation/native', () => ({ useNavigation: () => mockNavigation }));

test('a late answer leaves alone what lies over its screen, and leads on once that has gone', async () => {
  const { result } = await renderHook(useInFront);
  const leadOn = jest.fn();
  result.current(leadOn);
  expect(leadOn).not.toHaveBeenCalled();
  for (const listener of mockListeners) listener();
  expect(mockListeners.size).toBe(0);
  expect(leadOn).toHaveBeenCalledTimes(1);
});
