import { NavigationBar } from 'expo-navigation-bar';
import { StatusBar } from 'react-native';

/** Hides the system's bars: the game has the whole screen. A swipe shows them for a moment. */
export const NoSystemBars = () => (
  <>
    <StatusBar hidden translucent />
    <NavigationBar hidden />
  </>
);
