// Currently unused: new code positions a plain view.

import type { ReactNode } from 'react';
import { type DimensionValue, type FlexStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface AbsoluteViewProps {
  top?: DimensionValue;
  left?: DimensionValue;
  right?: DimensionValue;
  bottom?: DimensionValue;
  padding?: DimensionValue;
  margin?: DimensionValue;
  alignSelf?: FlexStyle['alignSelf'];
  direction?: FlexStyle['flexDirection'];
  /** Aligns the children across their direction. */
  gravity?: FlexStyle['alignItems'];
  /** Aligns the children along their direction. */
  contentGravity?: FlexStyle['justifyContent'];
  /** Overrides everything except the absolute position. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A box at a fixed position within its parent. */
export function AbsoluteView(props: AbsoluteViewProps) {
  const {
    direction = 'column',
    gravity = 'stretch',
    contentGravity = 'flex-start',
    style,
    children,
    ...offsetsAndSpaces
  } = props;
  // An offset, padding or margin of 0 counts as not set.
  const nonZero = Object.fromEntries(Object.entries(offsetsAndSpaces).filter(([, value]) => value));
  const layout: ViewStyle = {
    ...nonZero,
    flexDirection: direction,
    alignItems: gravity,
    justifyContent: contentGravity,
  };
  return <View style={[layout, style, styles.absolute]}>{children}</View>;
}

const styles = StyleSheet.create({ absolute: { position: 'absolute' } });
