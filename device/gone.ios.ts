import type { ViewStyle } from 'react-native';

/**
 * An iPhone draws new views with those that it no longer needs, and one that went with `display: 'none'` stays unseen,
 * whatever it shows then.
 */
export const gone: ViewStyle = {
  height: 0,
  left: 0,
  opacity: 0,
  overflow: 'hidden',
  pointerEvents: 'none',
  position: 'absolute',
  right: 0,
};
