import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';

/** The white panel around the rows of one section of the payment methods. */
export const MethodPanel = ({ children }: { children: ReactNode }) => (
  <View style={styles.panel}>
    <View style={styles.rows}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  panel: { backgroundColor: THEME.onWhite.card, borderRadius: normalize(16), overflow: 'hidden' },
  // Each row has a line above it. This hides the first one.
  rows: { marginTop: -1 },
});
