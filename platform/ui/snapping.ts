import type { ViewStyle } from 'react-native';

/** A browser's scroll views know no `snapToInterval`, but these styles, which phones pass over. */
export const snapping = {
  row: { scrollSnapType: 'x proximity' } as ViewStyle,
  page: { scrollSnapAlign: 'start' } as ViewStyle,
};
