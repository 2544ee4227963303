import type { ReactNode } from 'react';
import type { DimensionValue, FlexStyle, StyleProp, ViewProps, ViewStyle } from 'react-native';

export interface BoxProps extends Omit<ViewProps, 'style'> {
  children?: ReactNode;
  /** Aligns the children across the layout's direction: vertically in a row. */
  gravity?: FlexStyle['alignItems'];
  /** Distributes the children along the layout's direction: horizontally in a row. */
  contentGravity?: FlexStyle['justifyContent'];
  flex?: boolean;
  fillWidth?: boolean;
  fillHeight?: boolean;
  padding?: DimensionValue;
  margin?: DimensionValue;
  marginHorizontal?: DimensionValue;
  marginVertical?: DimensionValue;
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** Turns the layout options of a row or column into a style, and returns the other props for its view. */
export function splitBoxProps(props: BoxProps): { boxStyle: ViewStyle; viewProps: ViewProps } {
  const { gravity, contentGravity, flex, fillWidth, fillHeight, backgroundColor, ...otherProps } = props;
  const { padding, margin, marginHorizontal, marginVertical, ...viewProps } = otherProps;
  const boxStyle: ViewStyle = {
    ...(flex && { flex: 1 }),
    ...(fillWidth && { width: '100%' }),
    ...(fillHeight && { height: '100%' }),
    ...(padding ? { padding } : null),
    ...(backgroundColor && { backgroundColor }),
    ...(margin ? { margin } : null),
    ...(marginHorizontal ? { marginHorizontal } : null),
    ...(marginVertical ? { marginVertical } : null),
    alignItems: gravity,
    justifyContent: contentGravity,
  };
  return { boxStyle, viewProps };
}
