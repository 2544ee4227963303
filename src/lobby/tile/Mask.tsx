import { View } from 'react-native';
import { lobbyStyles } from '@/src/ui/theme/lobbyStyles';

/** Makes what lies under it look out of reach. */
export const Mask = () => <View aria-hidden style={lobbyStyles.mask} />;
