import { NavigationBar } from 'expo-navigation-bar';
import { StatusBar } from 'react-native';

/** Hides the status bar and the navigation bar, so that the app has the whole screen. A swipe shows them briefly. */
export const NoSystemBars = () => (
  <>
    <StatusBar hidden translucent />
    <NavigationBar hidden />
  </>
);
