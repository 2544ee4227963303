import type { ViewStyle } from 'react-native';

/** Hides a view that stays mounted. `hiddenStyle.ios.ts` avoids `display: 'none'`, which causes faults there. */
export const hiddenStyle: ViewStyle = { display: 'none' };
