import { View } from 'react-native';
import { lobbyStyles } from '@/src/ui/theme/lobbyStyles';

/** Covers part of a battle's tile so that it looks disabled, for example when no free battles are left. */
export const Mask = () => <View aria-hidden style={lobbyStyles.mask} />;
