/** When the app crashes, it saves its unsent analytics events here as a text, and sends them after the next start. */
export interface CrashNote {
  /** Writes synchronously: an app that is about to end cannot wait for the usual storage. */
  save(text: string): void;
  /** Returns the stored text, or "" if there is none. */
  read(): Promise<string>;
  remove(): void;
}
