/** Renders nothing: in browsers, the splash screen is part of the HTML page. */
export const SplashLayer = () => null;
