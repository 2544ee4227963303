export interface UserFile {
  name: string;
  content: Uint8Array;
  mimeType: string;
  /** The user is asked nothing before. */
  untilFree?: () => Promise<void>;
}
/** Answers whether the file is where downloads are. When the user was asked for a place, nobody knows. */
export type SaveForUser = (file: UserFile) => Promise<boolean>;
