import { StyleSheet } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { Image } from '@/platform/ui/Image';
import { Sheet } from '@/platform/ui/popups/Sheet';

interface Props {
  /** Its address. */
  picture: string;
  title?: string;
  text?: string;
  button?: { title: string; onPress: () => void };
  hasCross?: boolean;
  onClose: () => void;
}

/** What both popups are drawn with. */
export const PopupSheet = ({ picture, button, ...rest }: Props) => (
  <Sheet {...rest} picture={<Image source={{ uri: picture }} aria-hidden style={styles.picture} />} main={button} />
);

const styles = StyleSheet.create({ picture: { height: normalize(84), width: normalize(84) } });
