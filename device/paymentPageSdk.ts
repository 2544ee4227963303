import { foregroundTimeout, timeLimit } from './awakeTime';
import type { PaymentSdk } from './paymentSdk.types';

interface SdkEvent {
  event: string;
  error?: boolean;
  payload?: object;
}

export interface Payment {
  orderId: string;
  clientAuthToken: string;
}

/** A message from the payment page to the app. */
export type PageMessage = { paymentPageReady?: true; paymentClosed?: true; paymentEnded?: SdkEvent } | null;

interface ShownPage extends Pick<PaymentSdk, 'showUrgentMessage'> {
  remove(): void;
}

/** Shows the page over the app, passes the payment to it, and forwards its messages. */
export type ShowPage = (payment: Payment, onMessage: (message: PageMessage) => void) => ShownPage;

const PAGE_TIMEOUT_MS = 15_000;
const RESPONSE_TIMEOUT_MS = 5_000;

/** The payment service without an SDK in the app: its server answers the requests, and its page takes the payment. */
export function paymentPageSdk(service: string, showPage: ShowPage): PaymentSdk {
  const listeners = new Set<(event: string) => void>();
  let services: { isReady: boolean } | undefined;
  /** The open page. Once it is removed, the result of its payment is ignored. */
  let page: (ShownPage & { close(): void }) | undefined;

  const emit = (event: SdkEvent) => {
    for (const listener of listeners) listener(JSON.stringify(event));
  };

  async function post(path: string, body: string): Promise<SdkEvent | undefined> {
    const { signal, stop } = timeLimit(RESPONSE_TIMEOUT_MS);
    const headers = { 'Content-Type': 'application/json' };
    try {
      const reply = await fetch(service + path, { method: 'POST', headers, body, signal });
      return reply.ok ? await reply.json() : undefined;
    } catch {
      return undefined;
    } finally {
      stop();
    }
  }

  /** The server responds to a request with the resulting event. */
  async function sendRequest(request: string, eventName: string) {
    const initialServices = services;
    const event = (await post('', request)) ?? { event: eventName, error: true };
    // The services were terminated meanwhile, and perhaps created again for another user.
    if (!initialServices || initialServices !== services) return;
    if (event.event === 'initiate_result') initialServices.isReady = !event.error;
    emit(event);
  }

  /** Shows the payment page until the payment has ended, successfully or not. */
  function pay(payment: Payment) {
    page?.remove();
    let isClosing = false;
    const opened = {
      /** Only the server knows whether the payment went through. */
      async close() {
        if (isClosing) return;
        isClosing = true;
        const { orderId, clientAuthToken } = payment;
        const response = await post('/close', JSON.stringify({ orderId, clientAuthToken }));
        end(response ?? { event: 'process_result', error: true, payload: { orderId } });
      },
      remove() {
        stopWaiting();
        shown.remove();
        page = undefined;
      },
      showUrgentMessage: (message: string, action: string) => shown.showUrgentMessage(message, action),
    };
    const end = (event: SdkEvent) => {
      // Ignore a second result, or one for a page that was removed.
      if (page !== opened) return;
      opened.remove();
      emit(event);
    };
    const stopWaiting = foregroundTimeout(() => void opened.close(), PAGE_TIMEOUT_MS);
    page = opened;
    emit({ event: 'show_loader' });
    const shown = showPage(payment, (message) => {
      if (message?.paymentPageReady) {
        stopWaiting();
        emit({ event: 'hide_loader' });
      }
      if (message?.paymentClosed) void opened.close();
      if (message?.paymentEnded) end(message.paymentEnded);
    });
  }

  return {
    isNull: () => services === undefined,
    createHyperServices: () => {
      services = { isReady: false };
    },
    isInitialised: async () => services?.isReady ?? false,
    initiate: (request) => void sendRequest(request, 'initiate_result'),
    process: (request) => {
      const { payload } = JSON.parse(request) as { payload: Partial<Payment> };
      const { orderId, clientAuthToken } = payload;
      if (orderId && clientAuthToken) pay({ ...payload, orderId, clientAuthToken });
      else void sendRequest(request, 'process_result');
    },
    preFetch: () => {},
    onBackPressed: () => {
      const isOpen = page !== undefined;
      page?.close();
      return isOpen;
    },
    showUrgentMessage: (message, action) => page?.showUrgentMessage(message, action),
    terminate: () => {
      page?.remove();
      services = undefined;
    },
    onEvent: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}
