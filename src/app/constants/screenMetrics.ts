import { Dimensions } from 'react-native';
import { portraitWidth } from '@/platform';

/** The whole screen, system bars included. */
export const FULLSCREEN_HEIGHT = Dimensions.get('screen').height;
export const matchCardMaxWidth = portraitWidth;
