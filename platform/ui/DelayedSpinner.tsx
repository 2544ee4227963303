import { useEffect, useState } from 'react';
import { ActivityIndicator, type StyleProp, View, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';

/** Shorter waits show no spinner, which would only flicker. */
const SPINNER_AFTER_MS = 300;

/** Shows a spinner once loading takes long enough to be noticed. */
export function DelayedSpinner({ style }: { style?: StyleProp<ViewStyle> }) {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setIsLong, SPINNER_AFTER_MS, true);
    return () => clearTimeout(timer);
  }, []);
  if (!isLong) return null;
  return (
    <View style={style}>
      <ActivityIndicator size="large" color={COLORS.white} aria-label="Loading" />
    </View>
  );
}
