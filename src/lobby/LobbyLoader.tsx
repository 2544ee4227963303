import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { onBackKey } from '@/device/backKey';
import { normalize } from '@/platform';
import { lottieUrl } from '@/src/animations/lottieUrl';
import { LottieView } from '@/src/ui/LottieView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { cancelEntries, cancelEntry, useEnteredBattle } from './entry/enterBattle';

/** The checks for most battles are faster than this: darkening the lobby for them would only flicker. */
const SHADE_DELAY_MS = 300;

/** Blocks all other touches while the player is entering a battle. Leaving the lobby cancels the entry. */
export function LobbyLoader() {
  useFocusEffect(useCallback(() => cancelEntries, []));
  return useEnteredBattle() !== undefined && <Shade />;
}

function handleBack() {
  cancelEntry();
  return true;
}

function Shade() {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setIsLong, SHADE_DELAY_MS, true);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => onBackKey(handleBack), []);
  return (
    <View collapsable={false} aria-busy aria-label="Loading" style={[styles.shade, isLong && styles.dark]}>
      {isLong && <LottieView source={lottieUrl.zariViruzezeLoader} loop style={styles.loader} />}
    </View>
  );
}

const LOADER = normalize(30);
const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  dark: { backgroundColor: COLORS.Black7 },
  loader: { height: LOADER, width: LOADER },
});
