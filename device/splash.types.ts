/** The splash screen: a picture that the phone or the browser shows until the app has rendered. */
export interface Splash {
  hideSplashScreen(): void;
  /** Shows the picture again, above all screens, while the app restarts. */
  showSplashScreen(): void;
}
