import type { ViewStyle } from 'react-native';

/** Takes away what stays mounted. iPhones have a twin of their own. */
export const gone: ViewStyle = { display: 'none' };
