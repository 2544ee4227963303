import { SafeAreaProvider } from 'react-native-safe-area-context';
import { AppInit } from './AppInit';

export const MyApp = () => (
  <SafeAreaProvider>
    <AppInit />
  </SafeAreaProvider>
);
