import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';

/** Replaces the lobby's list of battles if it is empty. */
export const NoBattlesAvailable = () => (
  <View style={styles.page}>
    <Image source={lobbyImages.bottomMyGames} width={PICTURE} height={PICTURE} />
    <Text fontSize={16} weight="medium" textAlign="center" color={COLORS.White6}>
      No battles available at the moment
    </Text>
  </View>
);

const PICTURE = normalize(56);
const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: normalize(12), justifyContent: 'center', minHeight: normalize(280) },
});
