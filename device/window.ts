import { Dimensions } from 'react-native';

/** Wider than this is a tablet's or a browser's window; the app keeps the proportions of a phone. */
const WIDEST_PHONE = 480;

export interface AppWindow {
  width: number;
  height: number;
  shorter: number;
  longer: number;
}

export function appWindow(): AppWindow {
  const { width, height } = Dimensions.get('window');
  const shorter = Math.min(width, height, WIDEST_PHONE);
  return { width: Math.min(width, WIDEST_PHONE), height, shorter, longer: Math.max(width, height) };
}
