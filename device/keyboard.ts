import { Keyboard } from 'react-native';
import type { OnKeyboard } from './keyboard.types';

/** Reports when the on-screen keyboard opens, with its height, and when it closes. Returns a function to stop. */
export const onKeyboard: OnKeyboard = ({ shown, hidden }) => {
  const showSubscription = Keyboard.addListener('keyboardDidShow', (event) => shown?.(event.endCoordinates.height));
  const hideSubscription = Keyboard.addListener('keyboardDidHide', () => hidden?.());
  // The keyboard may still be open from the previous screen.
  const openKeyboard = Keyboard.metrics();
  if (openKeyboard) shown?.(openKeyboard.height);
  return () => {
    showSubscription.remove();
    hideSubscription.remove();
  };
};

/** False on a computer. There, a field keeps the focus after Enter, so that mistakes can be corrected. */
export const hasScreenKeyboard = () => true;

export const dismissKeyboard = () => Keyboard.dismiss();
