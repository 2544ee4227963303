import type { Splash } from './splash.types';

const FADE_MS = 300;

let hidden: HTMLElement | undefined;

export const { hideSplashScreen, showSplashScreen }: Splash = {
  hideSplashScreen() {
    const splash = document.getElementById('splash');
    if (!splash) return;
    hidden = splash;
    splash.classList.add('leaving');
    setTimeout(() => splash.remove(), FADE_MS);
  },
  showSplashScreen() {
    if (!hidden) return;
    hidden.classList.remove('leaving');
    document.body.append(hidden);
  },
};
