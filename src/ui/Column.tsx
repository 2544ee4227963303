import { View } from 'react-native';
import { type BoxProps, splitBoxProps } from './boxStyle';
import { globalStyles } from './theme/globalStyles';

/** Arranges its children below each other. `BoxProps` explains the options. */
export function Column({ children, gravity = 'stretch', contentGravity = 'flex-start', style, ...props }: BoxProps) {
  const { boxStyle, viewProps } = splitBoxProps({ ...props, gravity, contentGravity });
  return (
    <View {...viewProps} style={[globalStyles.column, boxStyle, style]}>
      {children}
    </View>
  );
}
