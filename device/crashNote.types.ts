/** Stores a text while the app crashes, and returns it at the next start. Used for analytics events that are not sent yet. */
export interface CrashNote {
  /** Writes synchronously: an app that is about to end cannot wait for the usual storage. */
  save(text: string): void;
  /** Returns the stored text, or "" if there is none. */
  read(): Promise<string>;
  remove(): void;
}
