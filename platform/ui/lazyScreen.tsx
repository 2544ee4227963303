import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { LateSpinner } from './LateSpinner';
import { loadLater } from './loadLater';
import { Trouble } from './Trouble';

function ScreenWaiting({ retry }: { retry?: () => void }) {
  if (retry) return <Trouble onRetry={retry} />;
  return (
    <View style={styles.page}>
      <LateSpinner />
    </View>
  );
}

/** A screen whose code comes when it is first opened. */
export const lazyScreen = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  loadLater<Props>(load, ScreenWaiting);

const styles = StyleSheet.create({
  page: { alignItems: 'center', backgroundColor: COLORS.BG, flex: 1, justifyContent: 'center' },
});
