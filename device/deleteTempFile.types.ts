/** Removes the app's copy of a picked or scaled file. */
export type DeleteTempFile = (uri: string) => void;
