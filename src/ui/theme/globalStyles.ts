import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';

export const globalStyles = StyleSheet.create({
  row: { flexDirection: 'row' },
  column: { flexDirection: 'column' },
  /** For a text in a row: long texts wrap instead of running over the edge. */
  shrinks: { flexShrink: 1 },

  // Currently unused
  leftIconStyle: { height: normalize(14), resizeMode: 'center', width: normalize(14) },
  iconStyleTwo: { height: normalize(12), resizeMode: 'center', width: normalize(12) },
});
