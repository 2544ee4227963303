/** Whether the app may run an over-the-air bundle, so that the bundle service is worth loading. */
export const hasBundle = (): boolean => true;
