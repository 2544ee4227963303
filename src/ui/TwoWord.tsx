import type { FlexStyle, StyleProp, ViewStyle } from 'react-native';
import { EmptyView } from './EmptyView';
import { Row } from './Row';
import { Text } from './Text';
import type { TwoTexts } from './TwoLine';
import { globalStyles } from './theme/globalStyles';

export interface TwoWordProps extends TwoTexts {
  gravity?: FlexStyle['alignItems'];
  /** The gap between the texts, which is scaled to the screen. */
  wordSpace?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Two texts side by side. */
export function TwoWord({
  weightOne = 'semibold',
  weightTwo = 'light',
  wordSpace = 6,
  gravity,
  containerStyle,
  ...texts
}: TwoWordProps) {
  return (
    <Row gravity={gravity} style={containerStyle}>
      <Text weight={weightOne} color={texts.colorOne} style={[globalStyles.shrinks, texts.styleOne]}>
        {texts.textOne}
      </Text>
      <EmptyView space={wordSpace} />
      <Text weight={weightTwo} color={texts.colorTwo} style={[globalStyles.shrinks, texts.styleTwo]}>
        {texts.textTwo}
      </Text>
    </Row>
  );
}
