import { Dimensions } from 'react-native';
import { system } from './system';
import type { AppWindow } from './window.types';

/**
 * The smallest ratio of the longer to the shorter side, from Android's shortest phones and the first iPhone SE. A
 * broader window, such as a tablet's, is laid out like a phone of that height, or the die would be below the screen.
 */
const MIN_ASPECT_RATIO = system === 'ios' ? 568 / 320 : 1.64;

/** Returns the size of the window, from which all sizes in the app are derived. */
export function appWindow(): AppWindow {
  const { width, height } = Dimensions.get('window');
  const longer = Math.max(width, height);
  return { width, height, shorter: Math.min(width, height, longer / MIN_ASPECT_RATIO), longer };
}
