import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';

/** Holds the fields that a method needs before it can pay. */
export const FormCard = ({ children }: { children: ReactNode }) => <View style={styles.card}>{children}</View>;

const styles = StyleSheet.create({
  card: { backgroundColor: THEME.onWhite.card, borderRadius: normalize(20), gap: normalize(4), padding: normalize(16) },
});
