export interface GoogleSignIn {
  /** Lets the user choose an account each time. Answers the proof of its address; undefined when none was given. */
  signIn(clientId: string): Promise<string | undefined>;
  /** The app has no more to do with the account. */
  forget(): Promise<void>;
}
