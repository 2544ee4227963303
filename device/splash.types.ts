/** The picture that the phone, or the page, shows until the app has something to show. */
export interface Splash {
  hideSplashScreen(): void;
  /** Once more, over everything, while the app starts anew. */
  showSplashScreen(): void;
}
