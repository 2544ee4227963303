import type { Splash } from './splash.types';

/** The duration of the fade in index.html, which the class "leaving" starts. */
const FADE_MS = 300;

let hiddenSplash: HTMLElement | undefined;

export const { hideSplashScreen, showSplashScreen }: Splash = {
  hideSplashScreen() {
    const splash = document.getElementById('splash');
    if (!splash) return;
    hiddenSplash = splash;
    splash.classList.add('leaving');
    setTimeout(() => splash.remove(), FADE_MS);
  },
  showSplashScreen() {
    if (!hiddenSplash) return;
    hiddenSplash.classList.remove('leaving');
    document.body.append(hiddenSplash);
  },
};
