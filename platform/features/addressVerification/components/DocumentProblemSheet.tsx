import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Image } from '@/platform/ui/Image';
import { MainButton } from '@/platform/ui/MainButton';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import { whiteSheetStyle } from '@/platform/ui/popups/whiteSheetStyle';
import { SupportLink } from '@/platform/ui/SupportLink';

interface Props {
  /** The picture's URL. */
  picture: string;
  title: string;
  lines: string[];
  /** A last line, followed by the support address. */
  contact?: string;
  button?: { title: string; onPress: () => void };
  onClose: () => void;
}

/** A white sheet that explains why a player's document doesn't let them continue. */
export const DocumentProblemSheet = ({ picture, title, lines, contact, button, onClose }: Props) => (
  <BottomSheet closable onDismiss={onClose} style={whiteSheetStyle}>
    <View style={styles.content}>
      <Image source={{ uri: picture }} aria-hidden style={styles.picture} />
      <TXText role="heading" type={fontType.BC_16} weight={FONTS.medium} color={THEME.onWhite.text} style={styles.text}>
        {title}
      </TXText>
      {lines.map((line) => (
        <TXText key={line} type={fontType.BC_14} color={THEME.onWhite.supportingText} style={styles.text}>
          {line}
        </TXText>
      ))}
      {contact && (
        <TXText type={fontType.BC_14} color={THEME.onWhite.supportingText} style={styles.text}>
          {contact} <SupportLink type={fontType.BC_14} color={THEME.onWhite.accent} />.
        </TXText>
      )}
      {button && <MainButton {...button} onWhite style={styles.button} />}
    </View>
  </BottomSheet>
);

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: normalize(8), padding: normalize(20) },
  picture: { height: normalize(150), marginBottom: normalize(8), width: normalize(200) },
  text: { textAlign: 'center' },
  button: { marginTop: normalize(12) },
});
