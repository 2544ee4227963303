export interface StoredFile {
  /** Relative to the app's own documents folder, with "/" between its parts. */
  path: string;
  modifiedMs: number;
  sizeBytes: number;
}

/** The app's own files. Folders come and go with the files in them. */
export interface FileStore {
  exists(path: string): Promise<boolean>;
  /** All files below the folder, however deep. */
  list(folder: string): Promise<StoredFile[]>;
  readText(path: string): Promise<string>;
  readBytes(path: string): Promise<Uint8Array>;
  write(path: string, content: string | Uint8Array): Promise<void>;
  append(path: string, text: string): Promise<void>;
  /** Removes a file, or a folder with all that is in it. */
  remove(path: string): Promise<void>;
  /** An address that pictures and players can load. */
  address(path: string): Promise<string>;
}
