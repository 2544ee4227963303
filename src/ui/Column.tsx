import { View } from 'react-native';
import { type BoxProps, splitBoxProps } from './boxStyle';
import { globalStyles } from './theme/globalStyles';

export function Column({ children, gravity = 'stretch', contentGravity = 'flex-start', style, ...props }: BoxProps) {
  const { box, rest } = splitBoxProps({ ...props, gravity, contentGravity });
  return (
    <View {...rest} style={[globalStyles.column, box, style]}>
      {children}
    </View>
  );
}
