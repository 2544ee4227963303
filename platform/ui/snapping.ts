import type { ViewStyle } from 'react-native';

/** Makes a scrolling row stop at the start of a card in browsers, which ignore `snapToInterval`. */
export const snapping = {
  row: { scrollSnapType: 'x proximity' } as ViewStyle,
  card: { scrollSnapAlign: 'start' } as ViewStyle,
  /** For a narrower element at the end, which would otherwise stay cut off. */
  end: { scrollSnapAlign: 'end' } as ViewStyle,
};
