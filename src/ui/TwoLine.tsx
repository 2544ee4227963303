import type { FlexStyle, StyleProp, TextStyle } from 'react-native';
import { Column } from './Column';
import { type FontWeight, Text } from './Text';

export interface TwoTexts {
  textOne?: string | number;
  textTwo?: string | number;
  weightOne?: FontWeight;
  weightTwo?: FontWeight;
  colorOne?: string;
  colorTwo?: string;
  styleOne?: StyleProp<TextStyle>;
  styleTwo?: StyleProp<TextStyle>;
}

export interface TwoLineProps extends TwoTexts {
  gravity?: FlexStyle['justifyContent'];
}

export function TwoLine({ weightOne = 'semibold', weightTwo = 'light', gravity = 'center', ...texts }: TwoLineProps) {
  return (
    <Column contentGravity={gravity}>
      <Text weight={weightOne} color={texts.colorOne} style={texts.styleOne}>
        {texts.textOne}
      </Text>
      <Text weight={weightTwo} color={texts.colorTwo} style={texts.styleTwo}>
        {texts.textTwo}
      </Text>
    </Column>
  );
}
