import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Dimensions, StyleSheet, Text } from 'react-native';
import { AboveKeyboard } from './AboveKeyboard';

test('the content sits above the open keyboard and the navigation bar below it', () => {
  render(<AboveKeyboard>{<Text>No such name</Text>}</AboveKeyboard>);
  const bottom = () => StyleSheet.flatten([screen.toJSON()].flat()[0]?.props.style).bottom;
  const emit = (event: string, keyboard = {}) =>
    act(() => void DeviceEventEmitter.emit(event, { endCoordinates: keyboard }));
  emit('keyboardDidShow', { height: 252, screenY: Dimensions.get('screen').height - 300 });
  expect(bottom()).toBe(300);
  emit('keyboardDidHide');
  expect(bottom()).toBe(0);
});
