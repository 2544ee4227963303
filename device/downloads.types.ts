/** A document for the user, such as an invoice. */
export interface UserFile {
  name: string;
  content: Uint8Array;
  mimeType: string;
  /** Resolves when nothing is left that a permission dialog or a share sheet would interrupt, such as a match. */
  waitUntilPlayerIsFree?: () => Promise<void>;
}

/** Returns whether the file is in the downloads folder. If not, the user was asked for a place, or cancelled. */
export type SaveForUser = (file: UserFile) => Promise<boolean>;
