import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';

/** Returns the red, green and blue of a colour such as "#03ff7e". */
const channelsOf = (color: string) => [1, 3, 5].map((start) => Number.parseInt(color.slice(start, start + 2), 16));

/** Returns the colour of the bar, which turns from yellow to green with the progress (0 to 1). */
export function getProgressColor(
  progress = 1,
  fullColor: string = COLORS.springGreen,
  emptyColor: string = COLORS.yellow14,
) {
  const empty = channelsOf(emptyColor);
  const mixed = channelsOf(fullColor).map((full, i) => Math.ceil(full * progress + (empty[i] ?? 0) * (1 - progress)));
  return `#${mixed.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
}

interface Props {
  /** From 0 to 1. */
  progress: number;
  /** The progress as text, shown under the bar. */
  prgsText2?: string;
  isThin?: boolean;
}

/** A mission's progress bar. Fills the width of its container. Screen readers read the text beside it. */
export const MissionProgress = ({ progress, prgsText2, isThin }: Props) => (
  <View style={styles.progress}>
    <View style={[styles.track, isThin && styles.thin]}>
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
