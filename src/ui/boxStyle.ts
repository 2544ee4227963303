import type { ReactNode } from 'react';
import type { DimensionValue, FlexStyle, StyleProp, ViewProps, ViewStyle } from 'react-native';

export interface BoxProps extends Omit<ViewProps, 'style'> {
  children?: ReactNode;
  /** Aligns the children across their direction. */
  gravity?: FlexStyle['alignItems'];
  /** Aligns the children along their direction. */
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

/** Splits the props of a row or column into its style and the remaining props for the view. */
export function splitBoxProps(props: BoxProps): { box: ViewStyle; rest: ViewProps } {
  const { gravity, contentGravity, flex, fillWidth, fillHeight, backgroundColor, ...others } = props;
  const { padding, margin, marginHorizontal, marginVertical, ...rest } = others;
  const box: ViewStyle = {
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
  return { box, rest };
}
