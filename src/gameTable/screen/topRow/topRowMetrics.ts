import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { normalize } from '@/platform';

/** The width and height of the round buttons at the top of the table. */
export const TOP_ROW_ICON = normalize(36);

/** Returns the row's distance from the top of the screen, below the phone's camera. */
export const useTopRowTop = () => useSafeAreaInsets().top + normalize(12);
