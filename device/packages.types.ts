interface PackageDownload {
  url: string;
  /** Where it is kept, relative to the app's own documents folder. */
  path: string;
  /** The part that has come, 0 to 1, at every whole percent. Never called when the server does not tell the size. */
  onProgress?: (part: number) => void;
  /** Ends it. */
  signal?: AbortSignal;
}

/** Installation files of this app, or of its other edition. */
export interface Packages {
  /**
   * Fails when it is cut off, when nothing comes for ten seconds, and when it is answered with anything but the file.
   * Until that has come whole, an older one stays.
   */
  download(download: PackageDownload): Promise<void>;
  /** Its MD5 in small letters. Fails when there is no such file. */
  digestOf(path: string): Promise<string>;
  freeMegabytes(): Promise<number>;
  /**
   * Hands it to the system's installer, which refuses a file whose package id or signer is not ours: that cannot be
   * checked anywhere else. Fails with its message, such as "5001" or "5002".
   */
  install(path: string, fileName: string): Promise<void>;
  /** What this build's code is compiled for: "arm64-v8a" or "armeabi-v7a". */
  processorType(): Promise<string>;
}
