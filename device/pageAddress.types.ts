/** Shows the path in the address bar, so that a reload or a copied address leads back here. Does nothing on phones. */
export type ShowPageAddress = (path: string) => void;

/** Adds parameters of the open screen to the address. The screen reads them after a reload. */
export type AddToPageAddress = (parameters: Record<string, string>) => void;
