import { useId } from 'react';
import { StyleSheet } from 'react-native';
import { Defs, Path, RadialGradient, Rect, Stop, Svg } from 'react-native-svg';
import { normalize, SCREEN_WIDTH } from '@/platform/core/theme/normalize';

/** [x in per cent of the width, y and radius in design units, colour, opacity] */
const SPARKS = [
  [30, 40, 5, '#C4B5FD', 0.6],
  [84, 62, 6, '#FFFFFF', 0.6],
  [12, 84, 9, '#FFE27A', 0.9],
  [90, 142, 10, '#FFE27A', 0.85],
  [18, 156, 5, '#FFFFFF', 0.5],
] as const;

/** Returns the path of a star with four points, whose sides curve inwards. */
const sparkPath = (x: number, y: number, r: number) => {
  const curve = r * 0.16;
  return `M${x} ${y - r}Q${x + curve} ${y - curve} ${x + r} ${y}Q${x + curve} ${y + curve} ${x} ${y + r}Q${x - curve} ${y + curve} ${x - r} ${y}Q${x - curve} ${y - curve} ${x} ${y - r}Z`;
};

/** The purple glow behind the logo of the login screens, with a few sparks. */
export function LoginGlow({ hasSparks }: { hasSparks: boolean }) {
  const id = useId();
  return (
    <Svg style={styles.glow} width="100%" height={normalize(340)} aria-hidden>
      <Defs>
        <RadialGradient id={id} cx="50%" cy="36%" r="62%">
          <Stop offset="0" stopColor="#8B5CF6" stopOpacity={0.55} />
          <Stop offset="0.55" stopColor="#6530B6" stopOpacity={0.22} />
          <Stop offset="1" stopColor="#311055" stopOpacity={0} />
        </RadialGradient>
      </Defs>
      <Rect width="100%" height="100%" fill={`url(#${id})`} />
      {hasSparks &&
        SPARKS.map(([x, y, radius, color, opacity]) => (
          <Path
            key={`${x} ${y}`}
            d={sparkPath((x * SCREEN_WIDTH) / 100, normalize(y), normalize(radius))}
            fill={color}
            opacity={opacity}
          />
        ))}
    </Svg>
  );
}

const styles = StyleSheet.create({
  glow: { position: 'absolute', top: 0 },
});
