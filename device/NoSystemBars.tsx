import { NavigationBar, setVisibilityAsync } from 'expo-navigation-bar';
import { useEffect } from 'react';
import { StatusBar } from 'react-native';
import { onAppState } from './appState';
import { onKeyboard } from './keyboard';
import { system } from './system';

function hideAgain() {
  StatusBar.setHidden(true);
  // Unlike `setVisibilityAsync`, `NavigationBar` does nothing if it has hidden the bar before.
  void setVisibilityAsync('hidden');
}

/** Hides the status bar and the navigation bar, so that the app has the whole screen. A swipe shows them briefly. */
export function NoSystemBars() {
  useEffect(() => {
    if (system === 'ios') return;
    // Xiaomi phones and old Android versions show them again when the player returns to the app or closes the keyboard.
    const stopAppState = onAppState((state) => state === 'active' && hideAgain());
    const stopKeyboard = onKeyboard({ hidden: hideAgain });
    return () => {
      stopAppState();
      stopKeyboard();
    };
  }, []);
  return (
    <>
      <StatusBar hidden translucent />
      <NavigationBar hidden />
    </>
  );
}
