import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';

interface Props {
  highLights?: readonly string[];
  highLightTextColor?: string;
  iconColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  highLightPointStyle?: StyleProp<ViewStyle>;
}

/** Lists what is new in an update. */
export const HighlightPoints = ({
  highLights = [],
  highLightTextColor,
  iconColor = THEME.success,
  containerStyle = styles.list,
  highLightPointStyle = styles.row,
}: Props) => (
  <View role="list" style={containerStyle}>
    {highLights.map((point) => (
      <View key={point} role="listitem" style={highLightPointStyle}>
        <Icon name="check-circle-fill" size={normalize(18)} color={iconColor} />
        <TXText type={fontType.BC_16} color={highLightTextColor} style={styles.point}>
          {point}
        </TXText>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  list: { gap: normalize(8) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  point: { flexShrink: 1 },
});
