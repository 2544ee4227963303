import { StyleSheet } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { type IconName, icons } from '@/platform/assets/icons';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';

export type { IconName };

interface Props {
  name: IconName;
  /** Width and height, already scaled with `normalize`. */
  size?: number;
  color?: string;
}

/** A single-colour icon. Screen readers skip it, so the control that contains it needs a label. */
export const Icon = ({ name, ...rest }: Props) => <IconShape shape={icons[name]} {...rest} />;

interface ShapeProps extends Omit<Props, 'name'> {
  /** An SVG path, drawn on a square of 256 x 256. */
  shape: string;
}

export const IconShape = ({ shape, size = normalize(24), color = COLORS.white }: ShapeProps) => (
  <Svg width={size} height={size} viewBox="0 0 256 256" aria-hidden style={styles.shape}>
    <Path d={shape} fill={color} />
  </Svg>
);

// Browsers would shrink the icon next to a long text.
const styles = StyleSheet.create({ shape: { flexShrink: 0 } });
