export interface IncomingLinks {
  /** The link that opened the app, if one did. */
  initialLink(): Promise<string | null>;
  /** It has been dealt with: a restart must not open it again. */
  forgetInitialLink(): void;
  /** Links that arrive while the app runs. */
  onLink(listener: (url: string) => void): () => void;
}
