import { StyleSheet } from 'react-native';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType } from '@/platform/core/theme/TXText';
import { Image } from '@/platform/ui/Image';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { SupportLink } from '@/platform/ui/SupportLink';

interface Props {
  /** The picture's URL. */
  picture: string;
  title?: string;
  text?: string;
  button?: { title: string; onPress: () => void };
  hasCloseButton?: boolean;
  onClose: () => void;
}

/** Replaces the support address in a text with a link. */
function withSupportLink(text = '') {
  const address = TorvexPlatform.getSupportEmail();
  if (!address || !text.includes(address)) return text;
  const [before, ...rest] = text.split(address);
  return (
    <>
      {before}
      <SupportLink type={fontType.BC_14} color={THEME.accent} />
      {rest.join(address)}
    </>
  );
}

/** The layout of the dialogs `KycPopup` and `PaymentProofPopup`. */
export const PopupSheet = ({ picture, text, button, ...rest }: Props) => (
  <Sheet
    {...rest}
    text={withSupportLink(text)}
    picture={<Image source={{ uri: picture }} aria-hidden style={styles.picture} />}
    main={button}
  />
);

const styles = StyleSheet.create({ picture: { height: normalize(84), width: normalize(84) } });
