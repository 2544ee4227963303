/** Keeps a text from a crashing app for its next start: the analytics events that are not sent yet. */
export interface CrashNote {
  /** Writes synchronously: an app that is about to end cannot wait for the usual storage. */
  save(text: string): void;
  /** Returns the stored text, or "" if there is none. */
  read(): Promise<string>;
  remove(): void;
}
