// Currently unused: new code calls `useWindowDimensions`.

import { Dimensions } from 'react-native';

/** The height of the whole screen, including system bars. */
export const FULLSCREEN_HEIGHT = Dimensions.get('screen').height;
