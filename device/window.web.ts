import { Dimensions } from 'react-native';
import type { AppWindow } from './window.types';

/** A wider page is a browser's window, not a phone's screen, so the app keeps the proportions of a phone. */
const WIDEST_PHONE = 480;

export function appWindow(): AppWindow {
  const { width, height } = Dimensions.get('window');
  const shorter = Math.min(width, height, WIDEST_PHONE);
  return { width: Math.min(width, WIDEST_PHONE), height, shorter, longer: Math.max(width, height) };
}
