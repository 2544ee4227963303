import { type MoreIconName, moreIcons } from '@/platform/assets/moreIcons';
import { IconShape } from './Icon';

export type { MoreIconName };

interface Props {
  name: MoreIconName;
  /** In units already scaled to the screen. */
  size?: number;
  color?: string;
}

/** An icon that the first screens don't use, so that they don't have to load it. */
export const MoreIcon = ({ name, ...look }: Props) => <IconShape shape={moreIcons[name]} {...look} />;
