import { StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { noteTap } from '@/platform';
import { AppInit } from './AppInit';

export const MyApp = () => (
  <View onTouchEndCapture={noteTap} style={styles.app}>
    <SafeAreaProvider>
      <AppInit />
    </SafeAreaProvider>
  </View>
);

const styles = StyleSheet.create({ app: { flex: 1 } });
