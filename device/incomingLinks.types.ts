export interface IncomingLinks {
  /** The link that opened the app, if one did. */
  initialLink(): Promise<string | null>;
  /** Links that arrive while the app runs. */
  onLink(listener: (url: string) => void): () => void;
}
