/** The picture that the phone or the page shows until the app has rendered. */
export interface Splash {
  hideSplashScreen(): void;
  /** Shows the picture again, over everything, while the app restarts. */
  showSplashScreen(): void;
}
