import { PixelRatio } from 'react-native';
import { appWindow } from '@/device/window';

// Sizes are designed for a screen of 360 x 640. The window is measured once, so rotating it doesn't change them.
const { width, height, shorter, longer } = appWindow();
const SHORT_SIDE_SCALE = shorter / 360;
const LONG_SIDE_SCALE = longer / 640;

export const SCREEN_WIDTH = width;
export const SCREEN_HEIGHT = height;
export const portraitWidth = shorter;
export const portraitHeight = longer;

/** Scales a design size to this screen, rounded to a whole number. */
export function normalize(size: number, axis: 'width' | 'height' = 'width'): number {
  const scaled = size * (axis === 'height' ? LONG_SIDE_SCALE : SHORT_SIDE_SCALE);
  return Math.round(PixelRatio.roundToNearestPixel(scaled));
}

/** For hairlines, and design sizes with decimals. */
export const normalizeFraction = (size: number, divisor: number): number => (divisor ? normalize(size) / divisor : 0);
