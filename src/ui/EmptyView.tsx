import { View } from 'react-native';
import { normalize } from '@/platform';

interface EmptyViewProps {
  /** In design units. */
  space?: number;
  isVertical?: boolean;
  fill?: number;
}

export function EmptyView({ space = 0, isVertical = false, fill }: EmptyViewProps) {
  const size = normalize(space);
  return <View style={[isVertical ? { height: size } : { width: size }, fill !== undefined && { flex: fill }]} />;
}
