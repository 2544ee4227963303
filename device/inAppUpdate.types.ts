/** Fixed by the Play Store, like the numbers below. A flexible update is downloaded while the user continues. */
export const AppUpdateType = { FLEXIBLE: 0, IMMEDIATE: 1 } as const;

export const INSTALL_STATUS = {
  UNKNOWN: 0,
  PENDING: 1,
  DOWNLOADING: 2,
  INSTALLED: 4,
  FAILED: 5,
  CANCELED: 6,
  DOWNLOADED: 11,
} as const;

/** How the store's own update screen was closed. */
export const RESULT_CODE = {
  RESULT_OK: -1,
  RESULT_CANCELED: 0,
  RESULT_IN_APP_UPDATE_FAILED: 1,
  RESULT_UPDATE_UNAVAILABLE: 2,
} as const;

/** The kinds of update that the store offers now. Empty if there is no newer version. */
export interface NeededUpdate {
  isFlexibleUpdateAllowed?: boolean;
  isImmediateUpdateAllowed?: boolean;
}

/** Events during an update. Their values are, in this order: an `INSTALL_STATUS`, a `RESULT_CODE`, an error code. */
export type StoreEvent = 'installState' | 'resultCode' | 'installError';

/** Updates the app from the Play Store without leaving the app. Every call may fail. */
export interface InAppUpdate {
  checkNeedsUpdate(): Promise<NeededUpdate>;
  /** Starts an update, despite its name. */
  checkUpdate(type: (typeof AppUpdateType)[keyof typeof AppUpdateType]): Promise<void>;
  /** Installs an update that was downloaded in the background. */
  installUpdate(): Promise<void>;
  /** Returns an `INSTALL_STATUS`, despite its name. */
  isUpdateDownloaded(): Promise<number>;
  onStoreEvent(event: StoreEvent, listener: (value: number) => void): () => void;
}
