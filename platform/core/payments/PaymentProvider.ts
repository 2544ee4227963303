import { paymentSdk } from '@/device/paymentSdk';
import { system } from '@/device/system';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { atLogout } from '../session/atLogout';
import { wait } from '../utils/wait';

export interface PaymentRequest {
  requestId: string;
  service: 'in.juspay.hyperapi';
  /** The request proper. */
  payload: { action?: string; [field: string]: unknown };
}

/** Whether a payment has reached the SDK; how it ends comes later, as an event of the SDK. */
type PaymentStart = { success: true } | { success: false; errorMessage: string };

const RETRY_DELAY_MS = 1_000;
const MOST_RETRIES = 5;

/** From a sign-in to the logout. The first initiate request is kept: a payment may come before the SDK is ready. */
let login: { initiateRequest?: PaymentRequest } = {};

async function initiate(request: PaymentRequest) {
  const current = login;
  current.initiateRequest ??= request;
  if (paymentSdk.isNull()) paymentSdk.createHyperServices();
  const isReady = await paymentSdk.isInitialised();
  if (!isReady && login === current) paymentSdk.initiate(JSON.stringify(request));
}

/** Starts the SDK again while it is not ready. False when it does not get ready in time, or whoever wanted to pay has signed out. */
async function whenReady(): Promise<boolean> {
  const current = login;
  for (let retries = 0; ; retries++) {
    const isReady = await paymentSdk.isInitialised();
    // The next user must not pay it.
    if (login !== current) return false;
    if (isReady) return true;
    if (current.initiateRequest) void initiate(current.initiateRequest);
    else if (paymentSdk.isNull()) paymentSdk.createHyperServices();
    if (retries >= MOST_RETRIES) return false;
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

/** The way to the payment SDK. */
export const PaymentProvider = {
  preFetch: (request: PaymentRequest) => paymentSdk.preFetch(JSON.stringify(request)),
  createHyperServices: () => paymentSdk.createHyperServices(),
  isInitialised: () => paymentSdk.isInitialised(),
  initiate,
  whenReady,
  process,
  /** When true, an open payment page has dealt with the back key. */
  onBackPressed: () => system === 'android' && !paymentSdk.isNull() && paymentSdk.onBackPressed(),
  callAway: (message: string, action: string) => paymentSdk.callAway(message, action),
  /** The SDK must not know the user any longer. */
  terminate() {
    login = {};
    paymentSdk.terminate();
  },
};

atLogout(PaymentProvider.terminate);
