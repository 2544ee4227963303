export const PUSH_EVENT = 'PushMessage';

export interface PushMessages {
  /** Where the service's messages reach this installation; "" for a build without it. */
  getToken(): Promise<string>;
  /** Data messages, whether the app is in front or not. */
  onMessage(listener: (data: { type?: string }) => void): () => void;
}

/** What an iPhone's module offers besides. It registers the phone for messages whenever they are allowed. */
export interface PushPermission {
  isAllowed(): Promise<boolean>;
  /** An iPhone asks only once: later the answer is that of its settings. */
  askToAllow(): Promise<boolean>;
}
