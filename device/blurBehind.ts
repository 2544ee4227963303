import type { ViewStyle } from 'react-native';

/** For what lies over a whole screen: the screen under it is seen out of focus where the system can do that. */
export const blurBehind: ViewStyle = {};
