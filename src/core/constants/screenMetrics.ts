// Nothing uses it at present: new code asks `useWindowDimensions`.

import { Dimensions } from 'react-native';

/** The whole screen, system bars included. */
export const FULLSCREEN_HEIGHT = Dimensions.get('screen').height;
