import type { ReactNode } from 'react';
import { ProgressRing } from './ProgressRing';

interface CircularProgressImageProps {
  total: number;
  /** How much of the total is filled. */
  input: number;
  size?: number;
  width?: number;
  backgroundWidth?: number;
  tintColor?: string;
  backgroundColor?: string;
  /** Renders the content of the ring. */
  children?: () => ReactNode;
}

/** A small ring that shows how full something is, such as the seats of a tournament. */
export function CircularProgressImage({
  total,
  input,
  size = 18,
  width = 2,
  backgroundWidth = 2,
  tintColor = '#F8D149',
  backgroundColor = 'rgba(255, 255, 255, 0.24)',
  children,
}: CircularProgressImageProps) {
  return (
    <ProgressRing
      filled={total > 0 ? input / total : 0}
      size={size}
      width={width}
      trackWidth={backgroundWidth}
      color={tintColor}
      trackColor={backgroundColor}
    >
      {children?.()}
    </ProgressRing>
  );
}
