import { useEffect, useState } from 'react';
import { ActivityIndicator, type StyleProp, View, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';

/** In a shorter wait, a spinner would only flicker. */
const SPINNER_DELAY_MS = 300;

/** Shows a spinner once loading takes long enough to be noticed. */
export function DelayedSpinner({ style }: { style?: StyleProp<ViewStyle> }) {
  const [isVisible, setIsVisible] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsVisible(true), SPINNER_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!isVisible) return null;
  return (
    <View style={style}>
      <ActivityIndicator size="large" color={COLORS.white} aria-label="Loading" />
    </View>
  );
}
