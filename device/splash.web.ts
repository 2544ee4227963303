import type { Splash } from './splash.types';

const FADE_MS = 300;

export const { hideSplashScreen }: Splash = {
  hideSplashScreen() {
    const splash = document.getElementById('splash');
    if (!splash) return;
    splash.classList.add('leaving');
    setTimeout(() => splash.remove(), FADE_MS);
  },
};
