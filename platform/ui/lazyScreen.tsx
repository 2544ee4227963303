import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { mayInterrupt } from '@/platform/core/dialogs/mayInterrupt';
import { COLORS } from '@/platform/core/theme/COLORS';
import { DelayedSpinner } from './DelayedSpinner';
import { ErrorView } from './ErrorView';
import { lazyComponent } from './lazyComponent';

/** Shown while the screen's code loads, and if that fails. */
function ScreenPlaceholder({ retry }: { retry?: () => void }) {
  if (retry) return <ErrorView onRetry={retry} />;
  return (
    <View style={styles.page}>
      <DelayedSpinner />
    </View>
  );
}

/**
 * In a browser, a page opened before an update may have to be reloaded to get the screen. A match doesn't prevent that,
 * because it could not be shown otherwise, but a payment does.
 */
const mayReload = () => mayInterrupt('match');

/** Creates a screen whose code is loaded when it is first opened. For `isAtStart` see `lazyComponent`. */
export const lazyScreen = <Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  { isAtStart = false } = {},
) => lazyComponent<Props>(load, ScreenPlaceholder, { mayReload, isAtStart });

const styles = StyleSheet.create({
  page: { alignItems: 'center', backgroundColor: COLORS.BG, flex: 1, justifyContent: 'center' },
});
