import { StyleSheet } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { type IconName, icons } from '@/platform/assets/icons';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';

export type { IconName };

interface Props {
  name: IconName;
  /** In units already scaled to the screen. */
  size?: number;
  color?: string;
}

/** A single-colour icon. The control that contains it provides the accessible label. */
export const Icon = ({ name, ...look }: Props) => <IconShape shape={icons[name]} {...look} />;

interface ShapeProps extends Omit<Props, 'name'> {
  shape: string;
}

export const IconShape = ({ shape, size = normalize(24), color = COLORS.white }: ShapeProps) => (
  <Svg width={size} height={size} viewBox="0 0 256 256" aria-hidden style={styles.shape}>
    <Path d={shape} fill={color} />
  </Svg>
);

// Browsers would shrink the icon next to a long text.
const styles = StyleSheet.create({ shape: { flexShrink: 0 } });
