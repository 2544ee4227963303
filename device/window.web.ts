import { Dimensions } from 'react-native';
import type { AppWindow } from './window.types';

/** Sizes are calculated for at most this width. A wide window usually shows the app in a frame (public/index.html). */
const WIDEST_PHONE = 480;

/** Returns the size of the window, from which all sizes in the app are derived. */
export function appWindow(): AppWindow {
  const { width, height } = Dimensions.get('window');
  const shorter = Math.min(width, height, WIDEST_PHONE);
  return { width: Math.min(width, WIDEST_PHONE), height, shorter, longer: Math.max(width, height) };
}
