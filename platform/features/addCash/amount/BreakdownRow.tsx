import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';

/** A row of the calculation that leads from the amount paid to the amount to play with. */
export const BreakdownRow = ({ children, value }: { children: ReactNode; value: string }) => (
  <View style={styles.row}>
    {children}
    <TXText type={fontType.BC_14}>{value}</TXText>
  </View>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', minHeight: normalize(32) },
});
