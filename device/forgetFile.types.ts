/** Removes the copy of a picked or scaled file that the app was given. */
export type ForgetFile = (uri: string) => void;
