/** The web page has its own splash screen. */
export const SplashLayer = () => null;
