import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { touchListeners } from '@/device/doubleTap';
import { AppInit } from './AppInit';

/** The root component. Its view observes all touches, so that buttons can ignore an accidental double tap. */
export const MyApp = () => (
  <View {...touchListeners} style={styles.app}>
    <SafeAreaProvider>
      <AppInit />
    </SafeAreaProvider>
  </View>
);

const styles = StyleSheet.create({ app: { flex: 1 } });
