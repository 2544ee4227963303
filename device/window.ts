import { Dimensions } from 'react-native';
import { system } from './system';
import type { AppWindow } from './window.types';

/**
 * The longer side over the shorter one. In a broader window, such as a tablet's, the app is drawn as for a phone of
 * that height, or the die would lie below the screen. Android's lowest phones less their buttons; the first iPhone SE.
 */
const LOWEST_SHAPE = system === 'ios' ? 568 / 320 : 1.64;

export function appWindow(): AppWindow {
  const { width, height } = Dimensions.get('window');
  const longer = Math.max(width, height);
  return { width, height, shorter: Math.min(width, height, longer / LOWEST_SHAPE), longer };
}
