import type { ViewStyle } from 'react-native';

/** Hides a view that stays mounted. On iOS, where this causes faults, `hiddenStyle.ios.ts` replaces it. */
export const hiddenStyle: ViewStyle = { display: 'none' };
