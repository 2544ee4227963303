import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import { Picture, type PictureName } from '@/platform/ui/Picture';
import { DoubleTapGuard } from '@/platform/ui/popups/DoubleTapGuard';
import { BlurPopup } from './BlurPopup';

interface Props {
  picture: PictureName;
  message?: string;
  onOkay: () => void;
  /** Called by the back key, which closes the notice without a confirmation. */
  onDismiss: () => void;
}

/** Tells players that they have exceeded a limit of their own, for deposits or time. Doesn't stop them from playing. */
export const LimitReached = ({ picture, message, onOkay, onDismiss }: Props) => (
  <BlurPopup onDismiss={onDismiss}>
    <View style={styles.content}>
      <Picture name={picture} size={normalize(88)} />
      <TXText role="heading" type={fontType.BC_16} weight={FONTS.medium} style={styles.message}>
        {message}
      </TXText>
      <MainButton title={languagesJson.getValue('responsibleGaming', 'okay')} onPress={onOkay} />
      {/* The notice opens without a tap, so the first taps were meant for the screen below. */}
      <DoubleTapGuard untilPause={false} />
    </View>
  </BlurPopup>
);

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: normalize(20), padding: normalize(20), paddingTop: normalize(28) },
  message: { lineHeight: normalize(24), maxWidth: normalize(280), textAlign: 'center' },
});
