import { renderHook } from '@testing-library/react-native';
import { useWhenFocused } from './useWhenFocused';

const mockListeners = new Set<() => void>();
const mockNavigation = {
  isFocused: () => false,
  addListener: (_event: 'focus', listener: () => void) => {
    mockListeners.add(listener);
    return () => mockListeners.delete(listener);
  },
};
jest.mock('@react-navigation/native', () => ({ useNavigation: () => mockNavigation }));

test('an action that is requested while another screen is in front runs once, when its own screen gets the focus', async () => {
  const { result } = await renderHook(useWhenFocused);
  const action = jest.fn();
  result.current(action);
  expect(action).not.toHaveBeenCalled();
  for (const listener of mockListeners) listener();
  expect(mockListeners.size).toBe(0);
  expect(action).toHaveBeenCalledTimes(1);
});
