import { Modal } from 'react-native';

/**
 * The window of a popup. In browsers, React Native's `Modal` already does all that a popup needs, such as moving the
 * focus.
 */
export const PopupLayer = Modal;
