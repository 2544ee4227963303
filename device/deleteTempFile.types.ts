/** Removes the app's temporary copy of a file that the user picked, such as a photo for an upload. */
export type DeleteTempFile = (uri: string) => void;
