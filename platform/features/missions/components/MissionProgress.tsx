import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';

const channelsOf = (color: string) => [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));

/** The nearer to the end, the greener. */
export function getProgressColor(progress = 1, from: string = COLORS.springGreen, to: string = COLORS.yellow14) {
  const start = channelsOf(to);
  const mixed = channelsOf(from).map((end, at) => Math.ceil(end * progress + (start[at] ?? 0) * (1 - progress)));
  return `#${mixed.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
}

interface Props {
  /** From 0 to 1. */
  progress: number;
  /** The same in words, under the bar. */
  prgsText2?: string;
  isThin?: boolean;
}

/** It is as wide as what it lies in. */
export const MissionProgress = ({ progress, prgsText2, isThin }: Props) => (
  <View style={styles.progress}>
    <View
      role="progressbar"
      aria-label={prgsText2 ?? `${Math.round(progress * 100)}%`}
      aria-valuenow={Math.round(progress * 100)}
      style={[styles.track, isThin && styles.thin]}
    >
      <View style={[styles.done, { backgroundColor: getProgressColor(progress), width: `${progress * 100}%` }]} />
    </View>
    {prgsText2 && (
      <TXText type={fontType.BC_12} color={THEME.supportingText}>
        {prgsText2}
      </TXText>
    )}
  </View>
);

const styles = StyleSheet.create({
  progress: { alignSelf: 'stretch', gap: normalize(6) },
  track: { backgroundColor: THEME.fieldLine, borderRadius: normalize(4), height: normalize(8), overflow: 'hidden' },
  thin: { height: normalize(3) },
  done: { borderRadius: normalize(4), height: '100%' },
});
