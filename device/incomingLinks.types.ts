export interface IncomingLinks {
  /** The link that opened the app, if one did. */
  initialLink(): Promise<string | null>;
  /** Links that arrive while the app runs. */
  onLink(listener: (url: string) => void): () => void;
}

/** What the service of short links has to do on a phone. */
export interface LinkService {
  /** Where the link leads that opened the app or, at the first start, led to its installation. Null at any other. */
  openingLink(): Promise<string | null>;
}
