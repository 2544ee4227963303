import { awakeTimeout, timeLimit } from './awakeTime';
import type { PaymentSdk } from './paymentSdk.types';

interface SdkEvent {
  event: string;
  error?: boolean;
  payload?: object;
}

interface Payment {
  orderId: string;
  clientAuthToken: string;
}

type PageMessage = { paymentPageReady?: true; paymentClosed?: true; paymentEnded?: SdkEvent } | null;

const SERVICE = '/payment-sdk';
const PAGE_PATIENCE_MS = 15_000;
const ANSWER_PATIENCE_MS = 5_000;

const listeners = new Set<(event: string) => void>();
let services: { isReady: boolean } | undefined;
/** Takes the open payment page away; the payment's result is then nobody's. */
let removePage: (() => void) | undefined;
let closePage: (() => void) | undefined;
let pageFrame: HTMLElement | undefined;

const tell = (event: SdkEvent) => {
  for (const listener of listeners) listener(JSON.stringify(event));
};

async function post(path: string, body: string): Promise<SdkEvent | undefined> {
  const { signal, stop } = timeLimit(ANSWER_PATIENCE_MS);
  const headers = { 'Content-Type': 'application/json' };
  try {
    const reply = await fetch(SERVICE + path, { method: 'POST', headers, body, signal });
    return reply.ok ? await reply.json() : undefined;
  } catch {
    return undefined;
  } finally {
    stop();
  }
}

/** The page's own server plays the payment service: it answers a request with the event that the request leads to. */
async function ask(request: string, eventName: string) {
  const asked = services;
  const event = (await post('', request)) ?? { event: eventName, error: true };
  // Ended in the meantime, and perhaps begun anew for somebody else.
  if (!asked || asked !== services) return;
  if (event.event === 'initiate_result') asked.isReady = !event.error;
  tell(event);
}

const BUTTON = 'min-height:48px;padding:0 20px;border:0;border-radius:14px;font:600 16px sans-serif;color:#fff;';

function button(title: string, look: string, onPress: () => void) {
  const made = document.createElement('button');
  made.textContent = title;
  made.style.cssText = BUTTON + look;
  made.onclick = onPress;
  return made;
}

/** In the page's place until it shows itself. */
function waitingView(close: () => void) {
  const view = document.createElement('div');
  view.style.cssText =
    'position:absolute;inset:0;display:flex;flex-direction:column;align-items:center;justify-content:center;gap:32px;background:#170C29';
  const spinner = document.createElement('div');
  spinner.role = 'progressbar';
  spinner.ariaLabel = 'Payment';
  spinner.style.cssText =
    'width:36px;height:36px;box-sizing:border-box;border:3px solid #5B43C9;border-top-color:#fff;border-radius:50%';
  spinner.animate([{ transform: 'rotate(0)' }, { transform: 'rotate(360deg)' }], {
    duration: 900,
    iterations: Infinity,
  });
  view.append(spinner, button('Back', 'background:none;border:1px solid #5B43C9', close));
  return view;
}

/** Shows the payment page over the app until the payment has ended, one way or another. */
function pay(payment: Payment) {
  removePage?.();
  const page = document.createElement('iframe');
  page.title = 'Payment';
  page.src = `${SERVICE}/page`;
  page.style.cssText = 'flex:1;width:100%;border:0';
  const frame = document.createElement('div');
  frame.style.cssText =
    'position:fixed;inset:0;z-index:2147483647;display:flex;flex-direction:column;background:#170C29';
  const waiting = waitingView(() => void close());
  frame.append(page, waiting);

  const remove = () => {
    stopWaiting();
    window.removeEventListener('message', onMessage);
    frame.remove();
    removePage = undefined;
    closePage = undefined;
    pageFrame = undefined;
  };
  const end = (event: SdkEvent) => {
    // A second answer, or one for a page that is gone.
    if (removePage !== remove) return;
    remove();
    tell(event);
  };
  let isClosing = false;
  /** Only the server knows whether the money has gone through. */
  const close = async () => {
    if (isClosing) return;
    isClosing = true;
    const { orderId, clientAuthToken } = payment;
    const answer = await post('/close', JSON.stringify({ orderId, clientAuthToken }));
    end(answer ?? { event: 'process_result', error: true, payload: { orderId } });
  };
  function onMessage({ source, origin, data }: MessageEvent<PageMessage>) {
    if (source !== page.contentWindow || origin !== window.location.origin) return;
    if (data?.paymentPageReady) {
      stopWaiting();
      waiting.remove();
      page.contentWindow?.postMessage({ payment }, window.location.origin);
      page.contentWindow?.focus();
      tell({ event: 'hide_loader' });
    }
    if (data?.paymentClosed) void close();
    if (data?.paymentEnded) end(data.paymentEnded);
  }

  const stopWaiting = awakeTimeout(() => void close(), PAGE_PATIENCE_MS);
  removePage = remove;
  closePage = () => void close();
  pageFrame = frame;
  window.addEventListener('message', onMessage);
  tell({ event: 'show_loader' });
  document.body.append(frame);
}

export const paymentSdk: PaymentSdk = {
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
    const isOpen = closePage !== undefined;
    closePage?.();
    return isOpen;
  },
  callAway: (message, action) => {
    if (!pageFrame) return;
    const strip = document.createElement('div');
    strip.role = 'alert';
    strip.style.cssText =
      'display:flex;align-items:center;justify-content:space-between;gap:12px;padding:8px 16px;background:#3F2B8C;color:#fff;font:500 14px sans-serif';
    strip.append(
      message,
      button(action, 'background:#1E8E3E', () => closePage?.()),
    );
    pageFrame.prepend(strip);
  },
  terminate: () => {
    removePage?.();
    services = undefined;
  },
  onEvent: (listener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};
