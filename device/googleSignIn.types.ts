export interface GoogleSignIn {
  /** Lets the user choose an account each time. Returns a token that proves its address; undefined without one. */
  signIn(clientId: string): Promise<string | undefined>;
  /** Disconnects the account from the app. */
  forget(): Promise<void>;
}
