/** The font families bundled with the app. `useAppFonts` loads the files. */
export const FONTS = {
  light: 'Poppins-Light',
  regular: 'Poppins-Regular',
  medium: 'Poppins-Medium',
  semiBold: 'Poppins-SemiBold',
  bold: 'Poppins-Bold',
  /** An old name for the regular weight. */
  passion: 'Poppins-Regular',
} as const;
export type FontFamily = (typeof FONTS)[keyof typeof FONTS];
