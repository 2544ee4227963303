/** The values that the phone's store uses. */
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

export const RESULT_CODE = {
  RESULT_OK: -1,
  RESULT_CANCELED: 0,
  RESULT_IN_APP_UPDATE_FAILED: 1,
  RESULT_UPDATE_UNAVAILABLE: 2,
} as const;

export interface NeededUpdate {
  /** Whether the user can continue while the update is downloaded. */
  isFlexibleUpdateAllowed?: boolean;
  isImmediateUpdateAllowed?: boolean;
}

/** Events during an update: an install status, the result of the store's own screen, or an error code. */
export type StoreEvent = 'installState' | 'resultCode' | 'installError';

/** Updates from the phone's store without leaving the app. Every call may fail. */
export interface InAppUpdate {
  checkNeedsUpdate(): Promise<NeededUpdate>;
  checkUpdate(type: (typeof AppUpdateType)[keyof typeof AppUpdateType]): Promise<void>;
  /** Installs an update that was downloaded in the background. */
  installUpdate(): Promise<void>;
  /** Returns an install status. */
  isUpdateDownloaded(): Promise<number>;
  onStoreEvent(event: StoreEvent, listener: (value: number) => void): () => void;
}
