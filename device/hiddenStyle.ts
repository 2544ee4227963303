import type { ViewStyle } from 'react-native';

/** Hides a view that stays mounted. iOS has a version of its own. */
export const hiddenStyle: ViewStyle = { display: 'none' };
