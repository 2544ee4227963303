/** What a crashing app leaves for its next start. */
export interface LastWords {
  /** Written when it returns: the usual stores are too slow for an app that ends. */
  keep(text: string): void;
  /** "" when there is nothing. */
  read(): Promise<string>;
  forget(): void;
}
