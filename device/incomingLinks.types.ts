export interface IncomingLinks {
  /**
   * Calls the listener once for each link: the one that opened the app, those that arrive while it runs, those of
   * tapped notifications, and the invitation that led to the installation, which may arrive late.
   */
  onLink(listener: (url: string) => void): () => void;
}

/** The short link service that the host app provides. */
export interface LinkService {
  /**
   * Returns the target of the link that opened the app or, at the first start, led to its installation. Null at other
   * starts, and once it was returned.
   */
  openingLink(): Promise<string | null>;
}
