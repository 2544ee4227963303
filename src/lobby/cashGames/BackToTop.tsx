import { StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';

/** The button below a long list of battles. */
export const BackToTop = ({ onPress }: { onPress: () => void }) => (
  <TouchableView style={styles.button} onPress={onPress}>
    <Image source={lobbyImages.scroll} width={ARROW} height={ARROW} />
    <Text fontSize={16} weight="medium" textAlign="center">
      Back to Top
    </Text>
  </TouchableView>
);

const ARROW = normalize(24);
const styles = StyleSheet.create({
  button: { alignItems: 'center', alignSelf: 'center', padding: normalize(16) },
});
