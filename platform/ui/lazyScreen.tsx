import { type ComponentType, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { loadLater } from './loadLater';
import { Trouble } from './Trouble';

/** A wait shorter than this shows no spinner: it would only flicker. */
const SPINNER_AFTER_MS = 300;

function ScreenWaiting({ retry }: { retry?: () => void }) {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setIsLong, SPINNER_AFTER_MS, true);
    return () => clearTimeout(timer);
  }, []);
  if (retry) return <Trouble onRetry={retry} />;
  return <View style={styles.page}>{isLong && <ActivityIndicator size="large" color={COLORS.white} />}</View>;
}

/** A screen whose code comes when it is first opened. */
export const lazyScreen = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  loadLater<Props>(load, ScreenWaiting);

const styles = StyleSheet.create({
  page: { alignItems: 'center', backgroundColor: COLORS.BG, flex: 1, justifyContent: 'center' },
});
