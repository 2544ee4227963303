import { NavigationBar } from 'expo-navigation-bar';
import { StatusBar } from 'react-native';

/** Hides the system bars, so that the game has the whole screen. A swipe shows them briefly. */
export const NoSystemBars = () => (
  <>
    <StatusBar hidden translucent />
    <NavigationBar hidden />
  </>
);
