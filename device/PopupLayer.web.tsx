import { Modal } from 'react-native';

/** In browsers, React Native's `Modal` already does all that a popup needs, such as moving the focus. */
export const PopupLayer = Modal;
