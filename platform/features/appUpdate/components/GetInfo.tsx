import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';

interface Props {
  title?: string;
  description?: string;
  titleColor?: string;
  descriptionColor?: string;
  infoContainerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
}

/** The title and description of an update. */
export const GetInfo = ({
  title,
  description,
  titleColor,
  descriptionColor = COLORS.grey16,
  infoContainerStyle = styles.container,
  titleStyle = styles.text,
  descriptionStyle = styles.text,
}: Props) => (
  <View style={infoContainerStyle}>
    <TXText role="heading" type={fontType.BC_24} weight={FONTS.bold} color={titleColor} style={titleStyle}>
      {title}
    </TXText>
    <TXText type={fontType.BC_14} color={descriptionColor} style={descriptionStyle}>
      {description}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  container: { alignItems: 'center', gap: normalize(4) },
  text: { textAlign: 'center' },
});
