import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { GradientPair } from './theme/GradientPair';

interface GradAngleViewProps {
  /** The colours on both sides of the edge. */
  bgList: GradientPair;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A background for banners and badges: two colours with a slanted edge between them. */
export const GradAngleView = ({ bgList: [first, second], style, children }: GradAngleViewProps) => (
  <LinearGradient colors={[first, first, second, second]} locations={[0, 0.5, 0.5, 1]} {...SLANT} style={style}>
    {children}
  </LinearGradient>
);

/** The gradient's direction, 155 degrees, from one point of the box to another. */
const SLANT = { start: { x: 0.29, y: 0.05 }, end: { x: 0.71, y: 0.95 } };
