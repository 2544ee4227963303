import { StyleSheet } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';

export const buttonType = {
  YELLOW: 'YELLOW_FILLED',
  GREEN: 'GREEN_FILLED',
  LIGHTGREEN: 'LIGHT_GREEN_FILLED',
  PRIMARYGREEN: 'PRIMARY_GREEN_FILLED',
  PURPLE: 'PURPLE_FILLED',
  GRAY_OL: 'GRAY_OUTLINED',
  NONE: 'NONE',
} as const;
export type ButtonType = (typeof buttonType)[keyof typeof buttonType];

/** The top and the bottom colour. */
export type GradientPair = readonly [string, string];

interface ButtonStyle {
  colors: GradientPair;
  /** Only `GradButton` uses it. */
  textColor?: string;
  outline?: { borderWidth: number; borderColor: string };
}

const TYPE_STYLES: Record<ButtonType, ButtonStyle> = {
  YELLOW_FILLED: { colors: ['#FBEA00', '#F9B600'], textColor: '#C04800' },
  GREEN_FILLED: { colors: ['#00CA82', '#009A4B'], textColor: '#FDFDFD' },
  LIGHT_GREEN_FILLED: { colors: THEME.mainAction, textColor: '#FFFFFF' },
  PRIMARY_GREEN_FILLED: { colors: ['#45A55A', '#2F7E2D'], textColor: '#FFFFFF' },
  PURPLE_FILLED: { colors: ['#6848EC', '#3F21B8'], textColor: '#FFFFFF' },
  GRAY_OUTLINED: {
    colors: ['#FFFFFF', '#FFFFFF'],
    textColor: '#111835',
    outline: { borderWidth: 0.5, borderColor: '#C0C9DB' },
  },
  NONE: { colors: ['#FFFFFF', '#FFFFFF'] },
};
const DEFAULT_STYLE: ButtonStyle = { colors: ['#FBEA00', '#F9B600'], textColor: '#FFFFFF' };

/** Returns the colours and the shape of a button type. */
export function getStyle(kind?: ButtonType) {
  const { outline, ...colors } = (kind && TYPE_STYLES[kind]) ?? DEFAULT_STYLE;
  return { ...colors, shape: [styles.shape, outline] };
}

const styles = StyleSheet.create({
  shape: {
    alignItems: 'center',
    borderRadius: normalize(6),
    justifyContent: 'center',
    minHeight: normalize(35),
    minWidth: normalize(80),
    overflow: 'hidden',
    paddingHorizontal: normalize(12),
  },
});
