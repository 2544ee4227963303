import { StyleSheet } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { Image } from '@/platform/ui/Image';
import { Sheet } from '@/platform/ui/popups/Sheet';

interface Props {
  /** The picture's URL. */
  picture: string;
  title?: string;
  text?: string;
  button?: { title: string; onPress: () => void };
  hasCloseButton?: boolean;
  onClose: () => void;
}

/** The layout of the dialogs `KycPopup` and `PaymentProofPopup`. */
export const PopupSheet = ({ picture, button, ...rest }: Props) => (
  <Sheet {...rest} picture={<Image source={{ uri: picture }} aria-hidden style={styles.picture} />} main={button} />
);

const styles = StyleSheet.create({ picture: { height: normalize(84), width: normalize(84) } });
