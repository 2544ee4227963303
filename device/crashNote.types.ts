/** Stores a text from a crashing app for its next start. */
export interface CrashNote {
  /** Writes synchronously: the usual stores are too slow for an app that is about to end. */
  keep(text: string): void;
  /** Returns "" if there is nothing. */
  read(): Promise<string>;
  forget(): void;
}
