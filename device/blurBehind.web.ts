import type { ViewStyle } from 'react-native';

export const blurBehind = { backdropFilter: 'blur(5px)' } as ViewStyle;
