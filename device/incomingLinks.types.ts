export interface IncomingLinks {
  /**
   * Calls the listener once for each link: the one that opened the app, those that arrive while it runs, those of
   * tapped notifications, and the invitation that led to the installation, which may arrive late.
   */
  onLink(listener: (url: string) => void): () => void;
}

/** A native module for short links, which lead to a longer link to a screen of the app. */
export interface LinkService {
  /**
   * Returns the target of the short link that opened the app or, at the first start, led to its installation. Returns
   * each link only once, and null if there is none.
   */
  openingLink(): Promise<string | null>;
}
