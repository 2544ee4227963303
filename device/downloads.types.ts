/** A document for the user, such as an invoice. */
export interface UserFile {
  name: string;
  content: Uint8Array;
  mimeType: string;
  /** Resolves when nothing is left that a permission dialog or a share sheet would interrupt, such as a match. */
  waitUntilPlayerIsFree?: () => Promise<void>;
}

/**
 * Saves a file where the user can find it. Returns whether that is the downloads folder. Otherwise the user was asked
 * to choose a place, and may have cancelled.
 */
export type SaveForUser = (file: UserFile) => Promise<boolean>;
