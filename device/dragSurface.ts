import type { ViewStyle } from 'react-native';

/** For what the finger moves: the browser's own scrolling and marking of texts would come in between. */
export const dragSurface: ViewStyle = {};
