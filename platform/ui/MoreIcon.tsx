import { type MoreIconName, moreIcons } from '@/platform/assets/moreIcons';
import { IconShape } from './Icon';

export type { MoreIconName };

interface Props {
  name: MoreIconName;
  /** Width and height, already scaled with `normalize`. */
  size?: number;
  color?: string;
}

/** Like `Icon`, for icons that no screen needs at start-up. Their table is separate, so that it loads later. */
export const MoreIcon = ({ name, ...rest }: Props) => <IconShape shape={moreIcons[name]} {...rest} />;
