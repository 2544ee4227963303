import { LinearGradient, type LinearGradientProps } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

/** Fills its parent with a gradient, behind all other content. */
export function GradientFill({ colors }: Pick<LinearGradientProps, 'colors'>) {
  return <LinearGradient colors={colors} style={styles.fill} />;
}

const styles = StyleSheet.create({
  // Without the -1, the gradient would cover vector icons in browsers, where they have no layer of their own.
  fill: { ...StyleSheet.absoluteFill, zIndex: -1 },
});
