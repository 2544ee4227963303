import { LinearGradient, type LinearGradientProps } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

/** Paints its parent, under everything else in it. */
export function GradientFill({ colors }: Pick<LinearGradientProps, 'colors'>) {
  return <LinearGradient colors={colors} style={styles.fill} />;
}

const styles = StyleSheet.create({
  // In the browser vector icons have no layer of their own: without the -1 they would vanish behind it.
  fill: { ...StyleSheet.absoluteFill, zIndex: -1 },
});
