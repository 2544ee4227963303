import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Dimensions, StyleSheet, Text } from 'react-native';
import { AboveKeyboard } from './AboveKeyboard';

test('what is told stands above the open keyboard, and the bar that lies below its keys', () => {
  render(<AboveKeyboard>{<Text>No such name</Text>}</AboveKeyboard>);
  const bottom = () => StyleSheet.flatten([screen.toJSON()].flat()[0]?.props.style).bottom;
  const tell = (event: string, keyboard = {}) =>
    act(() => void DeviceEventEmitter.emit(event, { endCoordinates: keyboard }));
  tell('keyboardDidShow', { height: 252, screenY: Dimensions.get('screen').height - 300 });
  expect(bottom()).toBe(300);
  tell('keyboardDidHide');
  expect(bottom()).toBe(0);
});
