import { StyleSheet, View } from 'react-native';
import { MainButton, normalize } from '@/platform';
import { END_GAME_POPUP } from '@/src/images/tableImages';
import { GTPopupModal } from '@/src/ui/dialogs/GTPopupModal';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';

interface Props {
  onClose: () => void;
  labelText: string;
  buttonText?: string;
  /** The button closes the dialog when not given. */
  onTextButtonPress?: () => void;
}

/** One line about how a match has ended. */
export const EndGameModal = ({ onClose, labelText, buttonText = DEFAULT.okay, onTextButtonPress = onClose }: Props) => (
  <GTPopupModal onClose={onClose}>
    <View style={styles.panel}>
      <Image source={END_GAME_POPUP.inactive} width={normalize(70)} height={normalize(70)} />
      <Text role="heading" fontSize={20} weight="semibold" textAlign="center" style={styles.label}>
        {labelText}
      </Text>
      <MainButton title={buttonText} onPress={onTextButtonPress} style={styles.button} />
    </View>
  </GTPopupModal>
);

const styles = StyleSheet.create({
  panel: { alignItems: 'center', padding: normalize(20) },
  label: { marginTop: normalize(24) },
  button: { marginTop: normalize(32) },
});
