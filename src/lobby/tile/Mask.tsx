import { View } from 'react-native';
import { lobbyStyles } from '@/src/ui/theme/lobbyStyles';

/** Makes everything below it look disabled. */
export const Mask = () => <View aria-hidden style={lobbyStyles.mask} />;
