export interface UserFile {
  name: string;
  content: Uint8Array;
  mimeType: string;
  /** Nothing is shown to the user before this resolves. */
  untilFree?: () => Promise<void>;
}
/** Returns whether the file is in the downloads folder. False if the user chose the place, which stays unknown. */
export type SaveForUser = (file: UserFile) => Promise<boolean>;
