// Only used in the gallery.

import type { StyleProp, ViewStyle } from 'react-native';
import { EmptyView } from './EmptyView';
import { Row } from './Row';
import { Icon, type IconProps } from './TextIcon';
import { TwoLine, type TwoLineProps } from './TwoLine';

interface IconTwoLineProps extends IconProps, TwoLineProps {
  space?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

export function IconTwoLine({ iconUrl, iconStyle, icon, space = 8, containerStyle, ...texts }: IconTwoLineProps) {
  return (
    <Row style={containerStyle}>
      <Icon iconUrl={iconUrl} iconStyle={iconStyle} icon={icon} />
      <EmptyView space={space} />
      <TwoLine {...texts} />
    </Row>
  );
}
