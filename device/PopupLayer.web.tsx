import { Modal } from 'react-native';

/** In browsers `Modal` already moves the focus into the popup, and restores it afterwards. */
export const PopupLayer = Modal;
