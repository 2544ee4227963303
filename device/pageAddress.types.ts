/** Shows this path in the address bar, so that a reload or a copied address leads back here. A phone has none. */
export type ShowPageAddress = (path: string) => void;
