export interface Shared {
  text: string;
  url?: string;
  /** Of the window in which the phone asks where to. */
  title?: string;
  /** Its address. Only some phones send one along, and only a picture that the address itself holds. */
  picture?: string;
}
/** "copied": the browser has no share sheet, so the text waits in the clipboard. */
export type ShareResult = 'shared' | 'copied' | 'dismissed' | 'failed';
