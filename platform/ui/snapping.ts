import type { ViewStyle } from 'react-native';

/** Styles for browsers, which don't support `snapToInterval`. Phones ignore them. */
export const snapping = {
  row: { scrollSnapType: 'x proximity' } as ViewStyle,
  page: { scrollSnapAlign: 'start' } as ViewStyle,
};
