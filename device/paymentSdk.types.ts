/** The payment service's SDK. Requests {requestId, service, payload} and events {event, error, payload} are JSON. */
export interface PaymentSdk {
  /** Whether no services object exists. */
  isNull(): boolean;
  createHyperServices(): void;
  isInitialised(): Promise<boolean>;
  initiate(request: string): void;
  process(request: string): void;
  /** Loads the service's files before they are needed. */
  preFetch(request: string): void;
  /** Returns true if an open payment page has handled the back key. */
  onBackPressed(): boolean;
  /**
   * Shows a message over an open payment page when something else in the app cannot wait. A press on `action` closes
   * the page. The native SDK does not support it.
   */
  showUrgentMessage(message: string, action: string): void;
  terminate(): void;
  onEvent(listener: (event: string) => void): () => void;
}
