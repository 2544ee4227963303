/** The numbers of the phone's store. */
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
  /** Whether the store lets the user go on while the update loads. */
  isFlexibleUpdateAllowed?: boolean;
  isImmediateUpdateAllowed?: boolean;
}

/** What the store tells while it works: an install status, the outcome of its own screen, an error's code. */
export type StoreEvent = 'installState' | 'resultCode' | 'installError';

/** Updates by the phone's store, without leaving the app. Each call may fail. */
export interface InAppUpdate {
  checkNeedsUpdate(): Promise<NeededUpdate>;
  checkUpdate(type: (typeof AppUpdateType)[keyof typeof AppUpdateType]): Promise<void>;
  /** Completes one that has been downloaded in the background. */
  installUpdate(): Promise<void>;
  /** An install status. */
  isUpdateDownloaded(): Promise<number>;
  onStoreEvent(event: StoreEvent, hear: (value: number) => void): () => void;
}
