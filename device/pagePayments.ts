import { frontTimeout, timeLimit } from './awakeTime';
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

/** What the payment page tells the app. */
export type PageMessage = { paymentPageReady?: true; paymentClosed?: true; paymentEnded?: SdkEvent } | null;

interface ShownPage extends Pick<PaymentSdk, 'callAway'> {
  remove(): void;
}

/** Shows the page over the app, hands it the payment, and passes on what it tells. */
export type ShowPage = (payment: Payment, hear: (message: PageMessage) => void) => ShownPage;

const PAGE_PATIENCE_MS = 15_000;
const ANSWER_PATIENCE_MS = 5_000;

/** The payment service without code of its own in the app: its server answers the requests, and its page takes the money. */
export function pagePayments(service: string, showPage: ShowPage): PaymentSdk {
  const listeners = new Set<(event: string) => void>();
  let services: { isReady: boolean } | undefined;
  /** The open page. Taken away, the payment's result is nobody's. */
  let page: (ShownPage & { close(): void }) | undefined;

  const tell = (event: SdkEvent) => {
    for (const listener of listeners) listener(JSON.stringify(event));
  };

  async function post(path: string, body: string): Promise<SdkEvent | undefined> {
    const { signal, stop } = timeLimit(ANSWER_PATIENCE_MS);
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

  /** The server answers a request with the event that the request leads to. */
  async function ask(request: string, eventName: string) {
    const asked = services;
    const event = (await post('', request)) ?? { event: eventName, error: true };
    // Ended in the meantime, and perhaps begun anew for somebody else.
    if (!asked || asked !== services) return;
    if (event.event === 'initiate_result') asked.isReady = !event.error;
    tell(event);
  }

  /** The page stays until the payment has ended, one way or another. */
  function pay(payment: Payment) {
    page?.remove();
    let isClosing = false;
    const opened = {
      /** Only the server knows whether the money has gone through. */
      async close() {
        if (isClosing) return;
        isClosing = true;
        const { orderId, clientAuthToken } = payment;
        const answer = await post('/close', JSON.stringify({ orderId, clientAuthToken }));
        end(answer ?? { event: 'process_result', error: true, payload: { orderId } });
      },
      remove() {
        stopWaiting();
        shown.remove();
        page = undefined;
      },
      callAway: (message: string, action: string) => shown.callAway(message, action),
    };
    const end = (event: SdkEvent) => {
      // A second answer, or one for a page that is gone.
      if (page !== opened) return;
      opened.remove();
      tell(event);
    };
    const stopWaiting = frontTimeout(() => void opened.close(), PAGE_PATIENCE_MS);
    page = opened;
    tell({ event: 'show_loader' });
    const shown = showPage(payment, (message) => {
      if (message?.paymentPageReady) {
        stopWaiting();
        tell({ event: 'hide_loader' });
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
    initiate: (request) => void ask(request, 'initiate_result'),
    process: (request) => {
      const { payload } = JSON.parse(request) as { payload: Partial<Payment> };
      const { orderId, clientAuthToken } = payload;
      if (orderId && clientAuthToken) pay({ ...payload, orderId, clientAuthToken });
      else void ask(request, 'process_result');
    },
    preFetch: () => {},
    onBackPressed: () => {
      const isOpen = page !== undefined;
      page?.close();
      return isOpen;
    },
    callAway: (message, action) => page?.callAway(message, action),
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
