// Nothing uses it at present: new code gives a plain view its place.

import type { ReactNode } from 'react';
import { type DimensionValue, type FlexStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface AbsoluteViewProps {
  /** An offset, a padding or a margin of 0 counts as none. */
  top?: DimensionValue;
  left?: DimensionValue;
  right?: DimensionValue;
  bottom?: DimensionValue;
  padding?: DimensionValue;
  margin?: DimensionValue;
  alignSelf?: FlexStyle['alignSelf'];
  direction?: FlexStyle['flexDirection'];
  /** Across the direction in which the children lie. */
  gravity?: FlexStyle['alignItems'];
  /** Along that direction. */
  contentGravity?: FlexStyle['justifyContent'];
  /** Wins over everything but the position being absolute. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function AbsoluteView(props: AbsoluteViewProps) {
  const {
    direction = 'column',
    gravity = 'stretch',
    contentGravity = 'flex-start',
    style,
    children,
    ...places
  } = props;
  const given = Object.fromEntries(Object.entries(places).filter(([, value]) => value));
  const layout: ViewStyle = { ...given, flexDirection: direction, alignItems: gravity, justifyContent: contentGravity };
  return <View style={[layout, style, styles.absolute]}>{children}</View>;
}

const styles = StyleSheet.create({ absolute: { position: 'absolute' } });
