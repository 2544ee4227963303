export const PUSH_EVENT = 'PushMessage';

export interface PushMessages {
  /** Where the service's messages reach this installation; "" for a build without it. */
  getToken(): Promise<string>;
  /** Data messages, whether the app is in front or not. */
  onMessage(listener: (data: { type?: string }) => void): () => void;
}
