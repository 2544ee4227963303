import type { ViewStyle } from 'react-native';

/** For draggable views. Only browsers need this style, so on phones it is empty. */
export const dragSurface: ViewStyle = {};
