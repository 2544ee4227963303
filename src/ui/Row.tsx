import { View } from 'react-native';
import { type BoxProps, splitBoxProps } from './boxStyle';
import { globalStyles } from './theme/globalStyles';

/** Arranges its children side by side. `BoxProps` explains the options. */
export function Row({ children, gravity = 'center', contentGravity = 'space-between', style, ...props }: BoxProps) {
  const { boxStyle, viewProps } = splitBoxProps({ ...props, gravity, contentGravity });
  return (
    <View {...viewProps} style={[globalStyles.row, boxStyle, style]}>
      {children}
    </View>
  );
}
