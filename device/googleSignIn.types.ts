/** Lets players verify their e-mail address by signing in to Google. It is not used to sign in to the app. */
export interface GoogleSignIn {
  /** Returns Google's ID token, which proves the address; undefined if the user cancelled or the sign-in failed. */
  signIn(clientId: string): Promise<string | undefined>;
  /** Disconnects the account from the app. */
  forget(): Promise<void>;
}
