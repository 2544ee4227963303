export interface SharedContent {
  /** Includes the link, if there is one. */
  text: string;
  /** The subject, if the text is sent by e-mail. iPhones ignore it. */
  title?: string;
  /** The picture's address. Only iPhones share pictures, and only from a data URL. */
  picture?: string;
}
/** "copied": the browser has no share dialog, so the text is in the clipboard. */
export type ShareResult = 'shared' | 'copied' | 'dismissed' | 'failed';
