import { type ReactNode, useEffect, useEffectEvent } from 'react';
import {
  type ImageSourcePropType,
  type ImageStyle,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Image } from '../Image';
import { MainButton } from '../MainButton';
import { BottomSheet } from './BottomSheet';

export interface InfoStyles {
  imageStyle?: StyleProp<ImageStyle>;
  titleStyle?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

interface Props extends InfoStyles {
  onClose: () => void;
  /** Called once, when the sheet opens. */
  initCall?: () => void;
  image?: ImageSourcePropType;
  /** Replaces `image`. */
  imageUrl?: string;
  title?: string;
  description?: string;
  descriptionList?: readonly string[];
  /** Replaces the "%s" in the list, in bold. */
  descriptionListReplaceText?: string;
  /** Shown after the list. */
  child?: ReactNode;
  /** The text of the button that closes the sheet. Without it, there is no button. */
  button?: string;
  darkMode?: boolean;
  withCloseButton?: boolean;
}

/** Explains something, for example as a list of points. For a question or a short notice, use `Sheet`. */
export function InfoModalHOC({
  onClose,
  initCall,
  image,
  imageUrl,
  title,
  description,
  descriptionList,
  descriptionListReplaceText,
  child,
  button,
  darkMode,
  withCloseButton,
  imageStyle,
  titleStyle,
  descriptionStyle,
  containerStyle,
}: Props) {
  const onOpened = useEffectEvent(() => initCall?.());
  useEffect(() => onOpened(), []);
  const source = imageUrl ? { uri: imageUrl } : image;
  const color = darkMode ? COLORS.grey2 : COLORS.black1;
  const background = { backgroundColor: darkMode ? COLORS.purple44 : COLORS.white };
  return (
    <BottomSheet closable={withCloseButton} onDismiss={onClose} style={[styles.sheet, background, containerStyle]}>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        {source && <Image aria-hidden source={source} resizeMode="contain" style={[styles.image, imageStyle]} />}
        {title ? (
          <TXText
            role="heading"
            type={fontType.BC_20}
            weight={FONTS.semiBold}
            color={darkMode ? COLORS.white : COLORS.black5}
            style={[styles.centred, titleStyle]}
          >
            {title}
          </TXText>
        ) : null}
        {description ? (
          <TXText type={fontType.BC_14} color={color} style={[styles.text, styles.centred, descriptionStyle]}>
            {description}
          </TXText>
        ) : null}
        {Array.isArray(descriptionList) &&
          descriptionList.map((point) => (
            <Bullet key={point} text={point} value={descriptionListReplaceText} color={color} />
          ))}
        {child}
      </ScrollView>
      {button ? <MainButton title={button} onWhite={!darkMode} onPress={onClose} style={styles.button} /> : null}
    </BottomSheet>
  );
}

function Bullet({ text, value, color }: { text: string; value?: string; color: string }) {
  const [before, ...rest] = text.split('%s');
  return (
    <View style={styles.bullet}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <TXText type={fontType.BC_14} color={color} style={[styles.text, styles.bulletText]}>
        {before}
        {rest.length > 0 && (
          <TXText type={fontType.BC_14} weight={FONTS.bold} color={color}>
            {value}
          </TXText>
        )}
        {rest.join('%s')}
      </TXText>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    borderTopLeftRadius: normalize(8),
    borderTopRightRadius: normalize(8),
    padding: normalize(16),
  },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { gap: normalize(12) },
  image: { alignSelf: 'center', height: normalize(60), width: normalize(60) },
  centred: { textAlign: 'center' },
  text: { lineHeight: normalize(22) },
  bullet: { flexDirection: 'row', gap: normalize(8) },
  dot: { borderRadius: normalize(2), height: normalize(4), marginTop: normalize(9), width: normalize(4) },
  bulletText: { flex: 1 },
  button: { marginBottom: normalize(8), marginTop: normalize(16) },
});
