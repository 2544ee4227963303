import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { normalize } from '@/platform';

export const TOP_ROW_ICON = normalize(36);

/** From the upper edge of the screen: the row stays clear of the camera. */
export const useTopRowTop = () => useSafeAreaInsets().top + normalize(12);
