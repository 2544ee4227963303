// Only used in the gallery. New screens use `MainButton`.

import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { RippleSurface } from '../RippleSurface';

interface Props {
  children?: ReactNode;
  disabled?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
  customStyle?: StyleProp<ViewStyle>;
}

/** Makes any content a button that shows a ripple when pressed. */
export function Button({ customStyle, ...rest }: Props) {
  return <RippleSurface borderless rippleColor="rgba(0, 0, 0, .20)" {...rest} style={customStyle} />;
}
