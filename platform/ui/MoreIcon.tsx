import { type MoreIconName, moreIcons } from '@/platform/assets/moreIcons';
import { IconShape } from './Icon';

export type { MoreIconName };

interface Props {
  name: MoreIconName;
  /** Already scaled to the screen. */
  size?: number;
  color?: string;
}

/** An icon that the first screens do without, so that they need not wait for it. */
export const MoreIcon = ({ name, ...look }: Props) => <IconShape shape={moreIcons[name]} {...look} />;
