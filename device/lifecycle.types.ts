export interface Lifecycle {
  restartApp(): void;
  exitApp(): void;
  /**
   * In browsers, the app restarts when the window was resized. Postpones that while `mayRestart` returns false or the
   * player has typed something. Returns a function that removes this condition.
   */
  guardRestart(mayRestart: () => boolean): () => void;
}
