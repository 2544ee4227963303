/** The button labels for updates from the store. */
export const INSTALL_STATES = {
  UPDATE: 'Update',
  UPDATING: 'Updating',
  INSTALL: 'Install',
  GO_TO_PLAYSTORE: 'Open playstore',
  PENDING: 'Pending',
  UPDATE_NOW: 'Update Now',
} as const;
export type InstallState = (typeof INSTALL_STATES)[keyof typeof INSTALL_STATES];
