import { hide, preventAutoHideAsync } from 'expo-splash-screen';
import type { Splash } from './splash.types';

// Called as early as this module loads: else the picture goes with the first frame, which may be empty.
preventAutoHideAsync().catch(() => {});

export const { hideSplashScreen }: Splash = { hideSplashScreen: () => hide() };
