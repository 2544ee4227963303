import { type ImageSourcePropType, StyleSheet } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { type FontType, fontType, TXText } from '@/platform/core/theme/TXText';
import { Image } from './Image';
import { MainButton, type MainButtonProps } from './MainButton';

interface Props {
  picture?: ImageSourcePropType;
  title: string;
  /** The title's text size. */
  titleType: FontType;
  text?: string;
  action?: Pick<MainButtonProps, 'title' | 'onPress' | 'isBusy'>;
}

/** A text, perhaps with a picture and a button, in the middle of a page that has nothing else to show. */
export const PageMessage = ({ picture, title, titleType, text, action }: Props) => (
  <>
    {picture && <Image aria-hidden source={picture} resizeMode="contain" style={styles.picture} />}
    <TXText role="heading" type={titleType} weight={FONTS.semiBold} style={styles.text}>
      {title}
    </TXText>
    {text && (
      <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.text}>
        {text}
      </TXText>
    )}
    {action && <MainButton {...action} style={styles.button} />}
  </>
);

/** The style of the page around the message. */
export const messagePage = StyleSheet.create({
  page: {
    alignItems: 'center',
    backgroundColor: THEME.page,
    flex: 1,
    gap: normalize(12),
    justifyContent: 'center',
    padding: normalize(32),
  },
}).page;

const styles = StyleSheet.create({
  picture: { height: normalize(150), width: normalize(200) },
  text: { textAlign: 'center' },
  button: { marginTop: normalize(12) },
});
