import type { ViewStyle } from 'react-native';

/** For an overlay over a whole screen: blurs the screen below it where the system supports that. */
export const blurBehind: ViewStyle = {};
