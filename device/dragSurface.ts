import type { ViewStyle } from 'react-native';

/** For draggable views: disables the browser's scrolling and text selection, which would interfere. */
export const dragSurface: ViewStyle = {};
