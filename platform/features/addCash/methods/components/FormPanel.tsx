import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';

/** The white panel around the form of a payment method, such as the fields for a new card. */
export const FormPanel = ({ children }: { children: ReactNode }) => <View style={styles.panel}>{children}</View>;

const styles = StyleSheet.create({
  panel: {
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(20),
    gap: normalize(4),
    padding: normalize(16),
  },
});
