export interface Lifecycle {
  restartApp(): void;
  exitApp(): void;
  /**
   * In browsers, the app restarts when the window was resized, because sizes are only calculated at the start. Postpones
   * that while `mayRestart` returns false or a text field is filled in. Returns a function that removes this condition.
   */
  guardRestart(mayRestart: () => boolean): () => void;
}
