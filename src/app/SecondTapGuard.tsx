import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** A double tap is over by then; nobody has found a button on the new screen. */
const GUARD_MS = 300;

/** Takes the second tap of a double tap whose first one changed the screen: it was not meant for what is there now. */
export function SecondTapGuard({ screen }: { screen: string }) {
  const [guarded, setGuarded] = useState(screen);
  useEffect(() => {
    const timer = setTimeout(setGuarded, GUARD_MS, screen);
    return () => clearTimeout(timer);
  }, [screen]);
  return guarded !== screen && <View aria-hidden style={StyleSheet.absoluteFill} />;
}
