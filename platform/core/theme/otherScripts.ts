/*
 * Lists, for five Indian scripts, which characters they cover and which font files draw them in
 * each weight. The files are keyed by the Poppins family names, so a component goes on asking for
 * `Poppins-Bold` and needs to know nothing about scripts. The range then decides which file serves
 * a character: the Bengali letter U+0995 lies in U+980-9FF, so in bold text it comes from the
 * Bengali file of weight 700. The ranges don't overlap, so no two scripts compete for a character.
 */
import type { FontFamily } from './FONTS';

/**
 * One script with a file for each weight. The `Record` demands all the families in `FONTS`, so a
 * weight added there must get a file in every script before the code compiles; `passion` needs
 * none of its own, as it has the same value as `regular`. The files are numbers because `require`
 * of an asset in React Native gives an id, not a path. The bundler resolves these calls while
 * building, so each path has to be written out as a literal and can't be put together from script
 * and weight.
 */
interface Script {
  /** The letters for which a browser loads the files. Characters that several scripts share are left out. */
  range: string;
  /** Registered under the names of Poppins' weights, so that texts can mix both scripts in one font family. */
  files: Record<FontFamily, number>;
}

/** Fonts for scripts that Poppins lacks. Only browsers load them: phones have system fonts for these scripts. */
export const OTHER_SCRIPTS: Script[] = [
  {
    range: 'U+980-9FF',
    files: {
      'Poppins-Light': require('@fontsource/noto-sans-bengali/files/noto-sans-bengali-bengali-300-normal.woff2'),
      'Poppins-Regular': require('@fontsource/noto-sans-bengali/files/noto-sans-bengali-bengali-400-normal.woff2'),
      'Poppins-Medium': require('@fontsource/noto-sans-bengali/files/noto-sans-bengali-bengali-500-normal.woff2'),
      'Poppins-SemiBold': require('@fontsource/noto-sans-bengali/files/noto-sans-bengali-bengali-600-normal.woff2'),
      'Poppins-Bold': require('@fontsource/noto-sans-bengali/files/noto-sans-bengali-bengali-700-normal.woff2'),
    },
  },
  {
    range: 'U+A80-AFF',
    files: {
      'Poppins-Light': require('@fontsource/noto-sans-gujarati/files/noto-sans-gujarati-gujarati-300-normal.woff2'),
      'Poppins-Regular': require('@fontsource/noto-sans-gujarati/files/noto-sans-gujarati-gujarati-400-normal.woff2'),
      'Poppins-Medium': require('@fontsource/noto-sans-gujarati/files/noto-sans-gujarati-gujarati-500-normal.woff2'),
      'Poppins-SemiBold': require('@fontsource/noto-sans-gujarati/files/noto-sans-gujarati-gujarati-600-normal.woff2'),
      'Poppins-Bold': require('@fontsource/noto-sans-gujarati/files/noto-sans-gujarati-gujarati-700-normal.woff2'),
    },
  },
  {
    range: 'U+C80-CFF',
    files: {
      'Poppins-Light': require('@fontsource/noto-sans-kannada/files/noto-sans-kannada-kannada-300-normal.woff2'),
      'Poppins-Regular': require('@fontsource/noto-sans-kannada/files/noto-sans-kannada-kannada-400-normal.woff2'),
      'Poppins-Medium': require('@fontsource/noto-sans-kannada/files/noto-sans-kannada-kannada-500-normal.woff2'),
      'Poppins-SemiBold': require('@fontsource/noto-sans-kannada/files/noto-sans-kannada-kannada-600-normal.woff2'),
      'Poppins-Bold': require('@fontsource/noto-sans-kannada/files/noto-sans-kannada-kannada-700-normal.woff2'),
    },
  },
  {
    range: 'U+B80-BFF',
    files: {
      'Poppins-Light': require('@fontsource/noto-sans-tamil/files/noto-sans-tamil-tamil-300-normal.woff2'),
      'Poppins-Regular': require('@fontsource/noto-sans-tamil/files/noto-sans-tamil-tamil-400-normal.woff2'),
      'Poppins-Medium': require('@fontsource/noto-sans-tamil/files/noto-sans-tamil-tamil-500-normal.woff2'),
      'Poppins-SemiBold': require('@fontsource/noto-sans-tamil/files/noto-sans-tamil-tamil-600-normal.woff2'),
      'Poppins-Bold': require('@fontsource/noto-sans-tamil/files/noto-sans-tamil-tamil-700-normal.woff2'),
    },
  },
  {
    range: 'U+C00-C7F',
    files: {
      'Poppins-Light': require('@fontsource/noto-sans-telugu/files/noto-sans-telugu-telugu-300-normal.woff2'),
      'Poppins-Regular': require('@fontsource/noto-sans-telugu/files/noto-sans-telugu-telugu-400-normal.woff2'),
      'Poppins-Medium': require('@fontsource/noto-sans-telugu/files/noto-sans-telugu-telugu-500-normal.woff2'),
      'Poppins-SemiBold': require('@fontsource/noto-sans-telugu/files/noto-sans-telugu-telugu-600-normal.woff2'),
      'Poppins-Bold': require('@fontsource/noto-sans-telugu/files/noto-sans-telugu-telugu-700-normal.woff2'),
    },
  },
];
