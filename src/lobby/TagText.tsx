import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { normalize, Shimmer } from '@/platform';
import { Text } from '@/src/ui/Text';
import { COLORS } from '@/src/ui/theme/COLORS';

interface TagTextProps {
  text: string;
  fontSize?: number;
  /** Changes the position, which is the middle of the parent's upper edge by default. */
  style?: StyleProp<ViewStyle>;
  pillStyle?: StyleProp<ViewStyle>;
  /** Set if the tag is the heading of its sheet. */
  role?: 'heading';
}

/** A golden label with a moving gleam, such as "New Launch", which marks the introduction of a new feature. */
export const TagText = ({ text, fontSize = 12, style, pillStyle, role }: TagTextProps) => (
  <View style={[styles.place, style]}>
    <LinearGradient colors={['#F9C921', '#C56401']} style={[styles.pill, pillStyle]}>
      <Text role={role} fontSize={fontSize} weight="bold" color={COLORS.Black}>
        {text}
      </Text>
      <Shimmer
        height="100%"
        width="100%"
        color="transparent"
        opacity={0.9}
        duration={3_000}
        containerStyle={StyleSheet.absoluteFill}
      />
    </LinearGradient>
  </View>
);

const styles = StyleSheet.create({
  place: { alignItems: 'center', left: 0, position: 'absolute', right: 0, top: 0 },
  pill: {
    borderRadius: normalize(10),
    overflow: 'hidden',
    paddingHorizontal: normalize(14),
    paddingVertical: normalize(4),
  },
});
