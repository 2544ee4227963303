export interface IncomingLinks {
  /**
   * Tells each link once: the one that opened the app, those that arrive while it runs, those of tapped notices, and the
   * invitation that led to the installation, which may come late.
   */
  onLink(listener: (url: string) => void): () => void;
}

/** What the service of short links has to do on a phone. */
export interface LinkService {
  /**
   * Where the link leads that opened the app or, at the first start, led to its installation. Null at any other, and once
   * it has been told.
   */
  openingLink(): Promise<string | null>;
}
