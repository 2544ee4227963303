import type { ViewStyle } from 'react-native';

/** Blurs the screen behind a popup. Only browsers support this style, so on phones it is empty. */
export const blurBehind: ViewStyle = {};
