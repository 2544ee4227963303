import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { onBackKey } from '@/device/backKey';
import { normalize } from '@/platform';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { LottieView } from '@/src/ui/LottieView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { cancelEntries, cancelEntry, useEnteredBattle } from './entry/enterBattle';

/** Most battles open faster than this. Darkening the lobby for such a short time would only flicker. */
const DARKEN_DELAY_MS = 300;

/** Blocks the lobby while the player enters a battle. Leaving the lobby cancels entries to battles and tournaments. */
export function LobbyLoader() {
  useFocusEffect(useCallback(() => cancelEntries, []));
  return useEnteredBattle() !== undefined && <Shade />;
}

function handleBack() {
  cancelEntry();
  return true;
}

function Shade() {
  const [isDark, setIsDark] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setIsDark, DARKEN_DELAY_MS, true);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => onBackKey(handleBack), []);
  return (
    <View collapsable={false} aria-busy aria-label="Loading" style={[styles.shade, isDark && styles.dark]}>
      {isDark && <LottieView source={lottieUrl.zariViruzezeLoader} loop style={styles.loader} />}
    </View>
  );
}

const LOADER = normalize(30);
const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  dark: { backgroundColor: COLORS.Black7 },
  loader: { height: LOADER, width: LOADER },
});
