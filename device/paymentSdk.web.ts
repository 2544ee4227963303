import type { PaymentSdk } from './paymentSdk.types';

interface SdkEvent {
  event: string;
  error?: boolean;
  payload?: object;
}

const listeners = new Set<(event: string) => void>();
let services: { isReady: boolean } | undefined;

/** The page's own server plays the payment service: it answers a request with the event that the request leads to. */
async function ask(request: string, eventName: string) {
  const asked = services;
  const event: SdkEvent = await fetch('/payment-sdk', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: request,
  })
    .then((reply) => (reply.ok ? reply.json() : undefined))
    .catch(() => undefined)
    .then((answer) => answer ?? { event: eventName, error: true });
  // Ended in the meantime, and perhaps begun anew for somebody else.
  if (!asked || asked !== services) return;
  if (event.event === 'initiate_result') asked.isReady = !event.error;
  for (const listener of listeners) listener(JSON.stringify(event));
}

export const paymentSdk: PaymentSdk = {
  isNull: () => services === undefined,
  createHyperServices: () => {
    services = { isReady: false };
  },
  isInitialised: async () => services?.isReady ?? false,
  initiate: (request) => void ask(request, 'initiate_result'),
  process: (request) => void ask(request, 'process_result'),
  preFetch: () => {},
  onBackPressed: () => false,
  terminate: () => {
    services = undefined;
  },
  onEvent: (listener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};
