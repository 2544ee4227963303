import type { ViewStyle } from 'react-native';

/**
 * Styles for a row of cards that scrolls horizontally and stops at the start of a card. Only for browsers: they ignore
 * `snapToInterval`, which does this on phones.
 */
export const snapping = {
  row: { scrollSnapType: 'x proximity' } as ViewStyle,
  card: { scrollSnapAlign: 'start' } as ViewStyle,
};
