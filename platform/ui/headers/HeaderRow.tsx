import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';

/** The row of every header at the top of a screen: its colour reaches behind the status bar, its content does not. */
export function HeaderRow({ children }: { children: ReactNode }) {
  const statusBar = use(SafeAreaInsetsContext)?.top;
  return (
    <View style={[styles.bar, { paddingTop: statusBar }]}>
      <View style={styles.row}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: THEME.page },
  row: { alignItems: 'center', flexDirection: 'row', minHeight: normalize(56), paddingHorizontal: normalize(16) },
});
