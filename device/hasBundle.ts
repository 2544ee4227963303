/** Whether the app may run other scripts than it was built with, so that it is worth asking. */
export const hasBundle = (): boolean => true;
