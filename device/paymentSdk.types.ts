/** The payment service's own code. Requests and events are JSON texts: {requestId, service, payload} and {event, error, payload}. */
export interface PaymentSdk {
  /** No services object exists. */
  isNull(): boolean;
  createHyperServices(): void;
  isInitialised(): Promise<boolean>;
  initiate(request: string): void;
  process(request: string): void;
  /** Loads the service's files before they are needed. */
  preFetch(request: string): void;
  /** True when an open payment page has taken the press. */
  onBackPressed(): boolean;
  /**
   * Something in the app will not wait for the payment: says so over an open payment page, and a press on `action` closes
   * that. The service's own code on a phone says nothing.
   */
  callAway(message: string, action: string): void;
  terminate(): void;
  onEvent(listener: (event: string) => void): () => void;
}
