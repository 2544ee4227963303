/**
 * The payment service's SDK. `createHyperServices` and `initiate` prepare it for a user, `process` starts a payment.
 * Requests {requestId, service, payload} and events {event, error, payload} are JSON.
 */
export interface PaymentSdk {
  /** Whether `createHyperServices` must be called first: at the start, and after `terminate`. */
  isNull(): boolean;
  createHyperServices(): void;
  isInitialised(): Promise<boolean>;
  initiate(request: string): void;
  /** Opens the payment page for an order, or answers a question, such as which payment apps are installed. */
  process(request: string): void;
  /** Loads the service's files before they are needed. */
  preFetch(request: string): void;
  /** Returns true if an open payment page has handled the back key. */
  onBackPressed(): boolean;
  /**
   * Shows a message over an open payment page when something else in the app cannot wait, with a button that closes the
   * page. The native SDK does not support it.
   */
  showUrgentMessage(message: string, buttonLabel: string): void;
  terminate(): void;
  onEvent(listener: (event: string) => void): () => void;
}
