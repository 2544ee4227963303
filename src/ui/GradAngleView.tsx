import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { GradientPair } from './theme/GradientPair';

interface GradAngleViewProps {
  bgList: GradientPair;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Two fields of colour with a slanted edge between them. */
export const GradAngleView = ({ bgList: [first, second], style, children }: GradAngleViewProps) => (
  <LinearGradient colors={[first, first, second, second]} locations={[0, 0.5, 0.5, 1]} {...SLANT} style={style}>
    {children}
  </LinearGradient>
);

/** 155 degrees. */
const SLANT = { start: { x: 0.29, y: 0.05 }, end: { x: 0.71, y: 0.95 } };
