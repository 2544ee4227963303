import type { ViewStyle } from 'react-native';

/** For draggable views: stops the browser from scrolling the page or selecting text during a drag. */
export const dragSurface = { touchAction: 'none', userSelect: 'none' } as ViewStyle;
