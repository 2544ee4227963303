interface UserFile {
  name: string;
  content: Uint8Array;
  mimeType: string;
}
export type SaveForUser = (file: UserFile) => Promise<void>;
