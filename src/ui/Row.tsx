import { View } from 'react-native';
import { type BoxProps, splitBoxProps } from './boxStyle';
import { globalStyles } from './theme/globalStyles';

export function Row({ children, gravity = 'center', contentGravity = 'space-between', style, ...props }: BoxProps) {
  const { box, rest } = splitBoxProps({ ...props, gravity, contentGravity });
  return (
    <View {...rest} style={[globalStyles.row, box, style]}>
      {children}
    </View>
  );
}
