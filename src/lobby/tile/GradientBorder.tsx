import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { GradientPair } from '@/src/ui/theme/GradientPair';

interface GradientBorderProps {
  borderRadius?: number;
  gradColor?: GradientPair;
  borderWidth?: number;
  disableBorder?: boolean;
  children: ReactNode;
}

/** Draws a border around its children, with a gradient between two colours. */
export function GradientBorder({
  borderRadius = 0,
  gradColor = [COLORS.White, COLORS.White],
  borderWidth = 1,
  disableBorder = false,
  children,
}: GradientBorderProps) {
  if (disableBorder) return children;
  return (
    <LinearGradient colors={gradColor} style={{ borderRadius, padding: borderWidth }}>
      {children}
    </LinearGradient>
  );
}
