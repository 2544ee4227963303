import { hide, preventAutoHideAsync } from 'expo-splash-screen';
import { showSplashLayer } from './SplashLayer';
import type { Splash } from './splash.types';
import { system } from './system';

// Called as early as possible: otherwise the splash screen disappears with the first frame, which may be empty.
preventAutoHideAsync().catch(() => {});

/** On iOS the app's first view only appears a moment after it has rendered. */
const HIDING_DELAY_MS = system === 'ios' ? 100 : 0;

export const { hideSplashScreen, showSplashScreen }: Splash = {
  hideSplashScreen: () => void setTimeout(hide, HIDING_DELAY_MS),
  showSplashScreen: showSplashLayer,
};
