import { paymentSdk } from '@/device/paymentSdk';
import { system } from '@/device/system';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { atLogout } from '../session/atLogout';
import { wait } from '../utils/wait';

export interface PaymentRequest {
  requestId: string;
  service: 'in.juspay.hyperapi';
  /** The actual request. */
  payload: { action?: string; [field: string]: unknown };
}

/** Whether a payment has reached the SDK. Its result arrives later, as an event of the SDK. */
type PaymentStart = { success: true } | { success: false; errorMessage: string };

const RETRY_DELAY_MS = 1_000;
const MAX_RETRIES = 5;

/** The state of one login. Keeps the first initiate request, because a payment may start before the SDK is ready. */
let login: { initiateRequest?: PaymentRequest } = {};

async function initiate(request: PaymentRequest) {
  const current = login;
  current.initiateRequest ??= request;
  if (paymentSdk.isNull()) paymentSdk.createHyperServices();
  const isReady = await paymentSdk.isInitialised();
  if (!isReady && login === current) paymentSdk.initiate(JSON.stringify(request));
}

/** Restarts the SDK until it is ready. Returns false if that takes too long or the user signs out meanwhile. */
async function whenReady(): Promise<boolean> {
  const current = login;
  for (let retries = 0; ; retries++) {
    const isReady = await paymentSdk.isInitialised();
    // The next user must not pay for this.
    if (login !== current) return false;
    if (isReady) return true;
    if (current.initiateRequest) void initiate(current.initiateRequest);
    else if (paymentSdk.isNull()) paymentSdk.createHyperServices();
    if (retries >= MAX_RETRIES) return false;
    await wait(RETRY_DELAY_MS);
  }
}

async function process(request: PaymentRequest): Promise<PaymentStart> {
  if (!(await whenReady())) {
    return { success: false, errorMessage: languagesJson.getValue('addCash', 'paymentInitFailMsg') };
  }
  paymentSdk.process(JSON.stringify(request));
  return { success: true };
}

/** Access to the payment SDK. */
export const PaymentProvider = {
  preFetch: (request: PaymentRequest) => paymentSdk.preFetch(JSON.stringify(request)),
  createHyperServices: () => paymentSdk.createHyperServices(),
  isInitialised: () => paymentSdk.isInitialised(),
  initiate,
  whenReady,
  process,
  /** Returns true if an open payment page has handled the back key. */
  onBackPressed: () => system === 'android' && !paymentSdk.isNull() && paymentSdk.onBackPressed(),
  showUrgentMessage: (message: string, action: string) => paymentSdk.showUrgentMessage(message, action),
  /** Makes the SDK forget the user. */
  terminate() {
    login = {};
    paymentSdk.terminate();
  },
};

atLogout(PaymentProvider.terminate);
