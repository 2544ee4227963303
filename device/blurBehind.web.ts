import type { ViewStyle } from 'react-native';

/** Blurs the screen behind a popup. */
export const blurBehind = { backdropFilter: 'blur(5px)' } as ViewStyle;
