import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';

/** The row that the headers in this folder share. Its background, but not its content, is behind the status bar. */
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
