import { foregroundTimeout, timeLimit } from './awakeTime';
import type { PaymentSdk } from './paymentSdk.types';

interface SdkEvent {
  /** "initiate_result", "process_result", "payment_error", "show_loader" or "hide_loader". */
  event: string;
  error?: boolean;
  payload?: object;
}

/** The order to pay, and the key with which the payment page may charge it. */
export interface Payment {
  orderId: string;
  clientAuthToken: string;
}

/** A message from the payment page to the app. */
export type PageMessage = { paymentPageReady?: true; paymentClosed?: true; paymentEnded?: SdkEvent } | null;

interface PageView extends Pick<PaymentSdk, 'showUrgentMessage'> {
  remove(): void;
}

/** Shows the payment page over the app, passes the payment to it, and forwards its messages. */
export type ShowPage = (payment: Payment, onMessage: (message: PageMessage) => void) => PageView;

/** Long enough for slow connections. The player can go back earlier. */
const PAGE_LOAD_TIMEOUT_MS = 25_000;
/** The payment page stays open meanwhile. */
const CLOSE_TIMEOUT_MS = 5_000;
/** Long enough for slow connections: before the response, nobody can pay or choose a payment app. */
const REQUEST_TIMEOUT_MS = 30_000;

/**
 * Replaces the payment service's native SDK in browsers, and in phone apps that are built without it:
 * 1. `initiate` and other requests without an order are sent to our server, which responds with an event.
 * 2. `process` with an order opens the server's payment page over the app.
 * 3. The page reports how the payment has ended. If it is closed or doesn't load, the app asks the server instead.
 * 4. The page is removed, and the app gets the result as an event.
 */
export function paymentPageSdk(serviceUrl: string, showPage: ShowPage): PaymentSdk {
  const listeners = new Set<(event: string) => void>();
  /** Belongs to the current user. Exists from `createHyperServices` to `terminate`. */
  let session: { isReady: boolean } | undefined;
  /** The payment whose page is open. Once the page is removed, results of this payment are ignored. */
  let openPayment: (PageView & { close(): void }) | undefined;

  const emit = (event: SdkEvent) => {
    for (const listener of listeners) listener(JSON.stringify(event));
  };

  async function post(path: string, body: string, timeoutMs: number): Promise<SdkEvent | undefined> {
    const { signal, stop } = timeLimit(timeoutMs);
    const headers = { 'Content-Type': 'application/json' };
    try {
      const response = await fetch(serviceUrl + path, { method: 'POST', headers, body, signal });
      return response.ok ? await response.json() : undefined;
    } catch {
      return undefined;
    } finally {
      stop();
    }
  }

  /** Sends a request to the server and emits the event that it returns, or `failure`. */
  async function sendRequest(request: string, failure?: SdkEvent) {
    const sessionAtRequest = session;
    const event = (await post('', request, REQUEST_TIMEOUT_MS)) ?? failure;
    // If an earlier attempt to start the service fails late, it may be running already.
    if (!event || (event === failure && sessionAtRequest?.isReady)) return;
    // The user has signed out meanwhile, and perhaps another one has signed in.
    if (!sessionAtRequest || sessionAtRequest !== session) return;
    if (event.event === 'initiate_result') sessionAtRequest.isReady = !event.error;
    emit(event);
  }

  /** Shows the payment page until the payment has ended, successfully or not. */
  function pay(payment: Payment) {
    openPayment?.remove();
    let isClosing = false;
    const view = showPage(payment, (message) => {
      if (message?.paymentPageReady) {
        stopTimeout();
        emit({ event: 'hide_loader' });
      }
      if (message?.paymentClosed) void thisPayment.close();
      if (message?.paymentEnded) end(message.paymentEnded);
    });
    const thisPayment = {
      /** Asks the server for the result: the player may have paid before the page was closed. */
      async close() {
        if (isClosing) return;
        isClosing = true;
        const { orderId, clientAuthToken } = payment;
        const result = await post('/close', JSON.stringify({ orderId, clientAuthToken }), CLOSE_TIMEOUT_MS);
        // Without a response, the event has no status, so the app treats the result as unclear.
        end(result ?? { event: 'process_result', error: true, payload: { orderId } });
      },
      remove() {
        stopTimeout();
        view.remove();
        openPayment = undefined;
      },
      showUrgentMessage: view.showUrgentMessage,
    };
    const end = (event: SdkEvent) => {
      // Ignore a second result, or one for a page that was removed.
      if (openPayment !== thisPayment) return;
      thisPayment.remove();
      emit(event);
    };
    const stopTimeout = foregroundTimeout(() => void thisPayment.close(), PAGE_LOAD_TIMEOUT_MS);
    openPayment = thisPayment;
    emit({ event: 'show_loader' });
  }

  return {
    isNull: () => session === undefined,
    createHyperServices: () => {
      session = { isReady: false };
    },
    isInitialised: async () => session?.isReady ?? false,
    initiate: (request) => void sendRequest(request, { event: 'initiate_result', error: true }),
    process: (request) => {
      const { payload } = JSON.parse(request) as { payload: Partial<Payment> };
      const { orderId, clientAuthToken } = payload;
      if (orderId && clientAuthToken) pay({ ...payload, orderId, clientAuthToken });
      // Without a response there is no event, as an error would look like the end of a payment that has begun since.
      else void sendRequest(request);
    },
    // There are no files to load in advance.
    preFetch: () => {},
    onBackPressed: () => {
      const isOpen = openPayment !== undefined;
      openPayment?.close();
      return isOpen;
    },
    showUrgentMessage: (message, buttonLabel) => openPayment?.showUrgentMessage(message, buttonLabel),
    terminate: () => {
      openPayment?.remove();
      session = undefined;
    },
    onEvent: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}
