import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { normalize } from '@/platform';

export const TOP_ROW_ICON = normalize(36);

/** Distance from the top of the screen, which keeps the row clear of the camera. */
export const useTopRowTop = () => useSafeAreaInsets().top + normalize(12);
