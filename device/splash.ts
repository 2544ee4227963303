import { hide, preventAutoHideAsync } from 'expo-splash-screen';
import { showSplashLayer } from './SplashLayer';
import type { Splash } from './splash.types';
import { system } from './system';

// Called as early as possible: otherwise the splash screen disappears with the first frame, which may be empty.
preventAutoHideAsync().catch(() => {});

/** On iOS the first view appears a moment late. */
const DELAY_MS = system === 'ios' ? 100 : 0;

export const { hideSplashScreen, showSplashScreen }: Splash = {
  hideSplashScreen: () => void setTimeout(hide, DELAY_MS),
  showSplashScreen: showSplashLayer,
};
