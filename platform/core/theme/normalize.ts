import { PixelRatio } from 'react-native';
import { appWindow } from '@/device/window';

// Sizes are designed for a screen of 360 x 640. The window is measured once, so rotating it doesn't change them.
const { width, height, shorter, longer } = appWindow();
const SHORT_SIDE_SCALE = shorter / 360;
const LONG_SIDE_SCALE = longer / 640;

/** The window when the app was started. In browsers, it counts as no wider than a phone. */
export const SCREEN_WIDTH = width;
export const SCREEN_HEIGHT = height;
/** The same in portrait, with the width limited on tablets too. */
export const portraitWidth = shorter;
export const portraitHeight = longer;

/** Scales a design size to this screen, rounded to a whole number. */
export function normalize(size: number, axis: 'width' | 'height' = 'width'): number {
  const scaled = size * (axis === 'height' ? LONG_SIDE_SCALE : SHORT_SIDE_SCALE);
  return Math.round(PixelRatio.roundToNearestPixel(scaled));
}

/** For thin lines, and sizes with decimals, which `normalize` rounds: `normalizeFraction(125, 10)` scales 12.5. */
export const normalizeFraction = (size: number, divisor: number): number => (divisor ? normalize(size) / divisor : 0);
