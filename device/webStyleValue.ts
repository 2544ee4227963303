import toCss from 'react-native-web/dist/exports/StyleSheet/compiler/normalizeValueWithProperty';

/** In public/index.html. */
const ROOT_FONT_SIZE = 16;
const textZoom = Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / ROOT_FONT_SIZE;

/**
 * Replaces the function with which React Native Web converts the values of styles to CSS (see metro.config.js). As on
 * phones, texts follow the screen, not the font size in the phone's settings. By the latter, browsers within other
 * Android apps, such as Instagram, enlarge all texts, but nothing else.
 */
export default function webStyleValue(value: unknown, property?: string) {
  const isTextSize = property === 'fontSize' || property === 'lineHeight';
  return toCss(isTextSize && typeof value === 'number' ? value / textZoom : value, property);
}
