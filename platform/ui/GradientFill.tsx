import { LinearGradient, type LinearGradientProps } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

/** Fills its parent with a gradient, behind all other content. */
export function GradientFill({ colors }: Pick<LinearGradientProps, 'colors'>) {
  return <LinearGradient colors={colors} style={styles.fill} />;
}

const styles = StyleSheet.create({
  // In browsers, the gradient would otherwise cover vector icons, which have no layer of their own there.
  fill: { ...StyleSheet.absoluteFill, zIndex: -1 },
});
