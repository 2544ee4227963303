export interface PushMessages {
  /** Returns the push service's token for this installation; "" for a build without it. On iOS it is Apple's own. */
  getToken(): Promise<string>;
  /** Reports data messages that arrive in the foreground. iOS only delivers those with a visible notification. */
  onMessage(listener: (data: { type?: string }) => void): () => void;
}

export interface PushPermission {
  isAllowed(): Promise<boolean>;
  /** iOS asks only once. After that, the result is the setting in its settings app. */
  askToAllow(): Promise<boolean>;
}
