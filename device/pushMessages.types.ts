export interface PushMessages {
  /** Returns the token to which servers send this installation's messages; "" in a build without push messages. */
  getToken(): Promise<string>;
  /**
   * Called at logout: removes the notifications on the phone, and ends the token, so that no more arrive for this user.
   * `getToken` waits for it, and then registers a new one. Fails on Android if the phone is offline.
   */
  forgetUser(): Promise<void>;
  /** Reports messages that arrive while the app is open. iOS only delivers those with a visible notification. */
  onMessage(listener: (data: { type?: string }) => void): () => void;
}

/** The permission to show notifications, on iOS. `permissions.ts` uses it, and handles Android's itself. */
export interface PushPermission {
  isAllowed(): Promise<boolean>;
  /** Shows the dialog of iOS, but only the first time. Later, it only returns what the user has set in the settings. */
  askToAllow(): Promise<boolean>;
}
