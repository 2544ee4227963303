import { act, render } from '@testing-library/react-native';
import { setVisibilityAsync } from 'expo-navigation-bar';
import { DeviceEventEmitter } from 'react-native';
import { setAppState } from '@/jest/setAppState';
import { NoSystemBars } from './NoSystemBars';

jest.mock('expo-navigation-bar', () => ({ NavigationBar: () => null, setVisibilityAsync: jest.fn(async () => {}) }));

test('the navigation bar is hidden again after each return to the app, and when the keyboard closes', () => {
  render(<NoSystemBars />);
  setAppState('background');
  expect(setVisibilityAsync).not.toHaveBeenCalled();
  setAppState('active');
  expect(setVisibilityAsync).toHaveBeenLastCalledWith('hidden');
  act(() => void DeviceEventEmitter.emit('keyboardDidHide', {}));
  expect(setVisibilityAsync).toHaveBeenCalledTimes(2);
});
