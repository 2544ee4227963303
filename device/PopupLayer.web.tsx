import { Modal } from 'react-native';

/** A browser's `Modal` takes the focus by itself, and gives it back. */
export const PopupLayer = Modal;
