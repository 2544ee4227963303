import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { mayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
import { COLORS } from '@/platform/core/theme/COLORS';
import { DelayedSpinner } from './DelayedSpinner';
import { ErrorView } from './ErrorView';
import { lazyComponent } from './lazyComponent';

function ScreenPlaceholder({ retry }: { retry?: () => void }) {
  if (retry) return <ErrorView onRetry={retry} />;
  return (
    <View style={styles.page}>
      <DelayedSpinner />
    </View>
  );
}

/** A match doesn't prevent a reload: if its screen is missing after an update, only a new page can load it. */
const mayReload = () => mayInterrupt({ ignoring: 'match' });

/** Creates a screen whose code is loaded when it is first opened. For `isAtStart` see `lazyComponent`. */
export const lazyScreen = <Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  { isAtStart = false } = {},
) => lazyComponent<Props>(load, ScreenPlaceholder, { mayReload, isAtStart });

const styles = StyleSheet.create({
  page: { alignItems: 'center', backgroundColor: COLORS.BG, flex: 1, justifyContent: 'center' },
});
