import type { ViewStyle } from 'react-native';

export const dragSurface = { touchAction: 'none', userSelect: 'none' } as ViewStyle;
