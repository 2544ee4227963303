import { View } from 'react-native';
import { normalize } from '@/platform';

interface EmptyViewProps {
  /** The size of the gap, which is scaled to the screen. */
  space?: number;
  isVertical?: boolean;
  fill?: number;
}

/** A gap between two elements. */
export function EmptyView({ space = 0, isVertical = false, fill }: EmptyViewProps) {
  const size = normalize(space);
  return <View style={[isVertical ? { height: size } : { width: size }, fill !== undefined && { flex: fill }]} />;
}
