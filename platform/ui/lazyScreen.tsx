import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { mayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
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

/** A match whose screen is missing is not interrupted by a new page: that brings it. */
const mayRenew = () => mayInterrupt('match');

/** A screen whose code comes when it is first opened. */
export const lazyScreen = <Props extends object>(load: () => Promise<ComponentType<Props>>, isAtStart = false) =>
  loadLater<Props>(load, ScreenWaiting, { mayRenew, isAtStart });

const styles = StyleSheet.create({
  page: { alignItems: 'center', backgroundColor: COLORS.BG, flex: 1, justifyContent: 'center' },
});
