export interface Shared {
  text: string;
  url?: string;
}
/** "copied": the browser has no share sheet, so the text waits in the clipboard. */
export type ShareResult = 'shared' | 'copied' | 'dismissed' | 'failed';
