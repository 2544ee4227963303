import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';

/** Holds the rows of a section. */
export const MethodCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.rows}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  card: { backgroundColor: THEME.onWhite.card, borderRadius: normalize(16), overflow: 'hidden' },
  // Each row has a line above it. This hides the first one.
  rows: { marginTop: -1 },
});
