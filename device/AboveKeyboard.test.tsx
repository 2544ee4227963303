import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Dimensions, StyleSheet, Text } from 'react-native';
import { AboveKeyboard } from './AboveKeyboard';

const KEYBOARD_HEIGHT = 252;
const NAVIGATION_BAR_HEIGHT = 48;
const COVERED_HEIGHT = KEYBOARD_HEIGHT + NAVIGATION_BAR_HEIGHT;

test('on Android, the content moves up by the height of the keyboard and of the navigation bar below it', () => {
  render(
    <AboveKeyboard>
      <Text>Content</Text>
    </AboveKeyboard>,
  );
  const bottom = () => StyleSheet.flatten([screen.toJSON()].flat()[0]?.props.style).bottom;
  const emit = (event: string, keyboard = {}) =>
    act(() => void DeviceEventEmitter.emit(event, { endCoordinates: keyboard }));
  emit('keyboardDidShow', {
    height: KEYBOARD_HEIGHT,
    screenY: Dimensions.get('screen').height - COVERED_HEIGHT,
  });
  expect(bottom()).toBe(COVERED_HEIGHT);
  emit('keyboardDidHide');
  expect(bottom()).toBe(0);
});
