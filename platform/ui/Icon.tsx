import { StyleSheet } from 'react-native';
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
export const Icon = ({ name, ...look }: Props) => <IconShape shape={icons[name]} {...look} />;

interface ShapeProps extends Omit<Props, 'name'> {
  shape: string;
}

export const IconShape = ({ shape, size = normalize(24), color = COLORS.white }: ShapeProps) => (
  <Svg width={size} height={size} viewBox="0 0 256 256" aria-hidden style={styles.shape}>
    <Path d={shape} fill={color} />
  </Svg>
);

// In a browser it would shrink beside a long text.
const styles = StyleSheet.create({ shape: { flexShrink: 0 } });
