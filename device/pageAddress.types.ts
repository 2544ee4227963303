/** Shows the path in the address bar, so that a reload leads to the same screen. Does nothing on phones. */
export type ShowPageAddress = (path: string) => void;

/** Replaces the parameters in the address. The open screen reads them again after a reload. */
export type SetAddressParameters = (parameters: Record<string, string>) => void;
