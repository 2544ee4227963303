import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';

/** The rows of a section, with lines between them. Rows that are left out must be null here, not draw nothing. */
export const MethodCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>
    {Children.toArray(children).map((row, at) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the rows carry their own keys.
      <View key={at} style={at > 0 && styles.line}>
        {row}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { backgroundColor: THEME.onWhite.card, borderRadius: normalize(16), overflow: 'hidden' },
  line: { borderTopColor: THEME.onWhite.line, borderTopWidth: 1 },
});
