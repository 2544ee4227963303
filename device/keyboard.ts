import { Keyboard } from 'react-native';
import type { OnKeyboard } from './keyboard.types';

export const onKeyboard: OnKeyboard = ({ shown, hidden }) => {
  const show = Keyboard.addListener('keyboardDidShow', (event) => shown?.(event.endCoordinates.height));
  const hide = Keyboard.addListener('keyboardDidHide', () => hidden?.());
  // The keyboard may still be open from the previous screen.
  const open = Keyboard.metrics();
  if (open) shown?.(open.height);
  return () => {
    show.remove();
    hide.remove();
  };
};

export const dismissKeyboard = () => Keyboard.dismiss();
