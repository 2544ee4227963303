export interface Lifecycle {
  restartApp(): void;
  exitApp(): void;
  /** In browsers, the app restarts after its window was resized. Postpones that while `mayRestart` returns false. */
  guardRestart(mayRestart: () => boolean): () => void;
}
