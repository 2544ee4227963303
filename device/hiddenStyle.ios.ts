import type { ViewStyle } from 'react-native';

/**
 * Hides a view that stays mounted. iOS recycles unused native views, and one that was removed with `display: 'none'`
 * stays invisible when it is reused.
 */
export const hiddenStyle: ViewStyle = {
  height: 0,
  left: 0,
  opacity: 0,
  overflow: 'hidden',
  pointerEvents: 'none',
  position: 'absolute',
  right: 0,
};
