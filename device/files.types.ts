export interface StoredFile {
  /** Relative to the app's documents folder, with "/" as the separator. */
  path: string;
  modifiedMs: number;
  sizeBytes: number;
}

/** The app's own files. Folders are created together with their files. */
export interface FileStore {
  exists(path: string): Promise<boolean>;
  /** Returns all files below the folder, at any depth. */
  list(folder: string): Promise<StoredFile[]>;
  readText(path: string): Promise<string>;
  readBytes(path: string): Promise<Uint8Array>;
  write(path: string, content: string | Uint8Array): Promise<void>;
  append(path: string, text: string): Promise<void>;
  /** Removes a file, or a folder with its content. */
  remove(path: string): Promise<void>;
  /** Returns an address that images and media players can load. */
  address(path: string): Promise<string>;
}
