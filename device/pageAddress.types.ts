/** Shows this path in the address bar, so that a reload or a copied address leads back here. A phone has none. */
export type ShowPageAddress = (path: string) => void;

/** Adds facts of the screen that is open: after a reload it finds them among its parameters. */
export type AddToPageAddress = (facts: Record<string, string>) => void;
