/** The labels of the button that updates the app from a store. The store's own numbers are in `INSTALL_STATUS`. */
export const INSTALL_STATES = {
  UPDATE: 'Update',
  UPDATING: 'Updating',
  INSTALL: 'Install',
  GO_TO_PLAYSTORE: 'Open playstore',
  PENDING: 'Pending',
  /** Replaces `UPDATE` on the full-screen page for mandatory updates. */
  UPDATE_NOW: 'Update Now',
} as const;
export type InstallLabel = (typeof INSTALL_STATES)[keyof typeof INSTALL_STATES];
