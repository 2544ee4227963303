import { Path, Svg } from 'react-native-svg';
import { type IconName, icons } from '@/platform/assets/icons';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';

export type { IconName };

interface Props {
  name: IconName;
  /** Already scaled to the screen. */
  size?: number;
  color?: string;
}

/** A one-colour icon. What it stands for is said by the control around it. */
export function Icon({ name, size = normalize(24), color = COLORS.white }: Props) {
  return (
    <Svg width={size} height={size} viewBox="0 0 256 256" aria-hidden>
      <Path d={icons[name]} fill={color} />
    </Svg>
  );
}
