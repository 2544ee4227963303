/** The page has its own. */
export const SplashLayer = () => null;
