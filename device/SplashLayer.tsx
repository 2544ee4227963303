import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';

let show = () => {};
export const showSplashLayer = () => show();

/** A copy of the splash screen that covers the app during a restart. The system shows its own only at launch. */
export function SplashLayer() {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    show = () => setShown(true);
  }, []);
  if (!isShown) return null;
  return (
    <View style={styles.layer}>
      <Image source={require('@/assets/splash.png')} resizeMode="contain" style={styles.logo} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: '#2B1B77',
    justifyContent: 'center',
    zIndex: 2000,
  },
  logo: { height: 140, width: 140 },
});
