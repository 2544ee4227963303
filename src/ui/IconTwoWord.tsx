import { Column } from './Column';
import { EmptyView } from './EmptyView';
import { Row } from './Row';
import { Icon, type IconProps } from './TextIcon';
import { TwoWord, type TwoWordProps } from './TwoWord';
import { globalStyles } from './theme/globalStyles';

interface IconTwoWordProps extends IconProps, TwoWordProps {
  space?: number;
  /** Places the icon above the texts. */
  isVertical?: boolean;
  /** Only for the vertical layout: fills the remaining space. */
  shouldFill?: boolean;
}

/** An icon with two texts that differ in weight, such as "**3/4** filled". */
export function IconTwoWord({ iconUrl, iconStyle, icon, space = 8, ...props }: IconTwoWordProps) {
  const { isVertical = false, shouldFill = false, ...words } = props;
  // `containerStyle` applies twice: to the box around the icon and the texts, and to the one around the texts.
  const content = (
    <>
      <Icon iconUrl={iconUrl} iconStyle={iconStyle} icon={icon} />
      <EmptyView space={space} isVertical={isVertical} />
      <TwoWord {...words} containerStyle={[!isVertical && globalStyles.shrinks, words.containerStyle]} />
    </>
  );
  if (!isVertical) return <Row style={words.containerStyle}>{content}</Row>;
  return (
    <Column gravity="center" flex={shouldFill} style={words.containerStyle}>
      {content}
    </Column>
  );
}
