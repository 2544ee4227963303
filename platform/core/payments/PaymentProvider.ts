import { paymentSdk } from '@/device/paymentSdk';
import { system } from '@/device/system';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { atLogout } from '../session/atLogout';

export interface PaymentRequest {
  requestId: string;
  service: 'in.juspay.hyperapi';
  /** The request proper. */
  payload: { action?: string; [field: string]: unknown };
}

/** Whether a payment has reached the SDK; how it ends comes later, as an event of the SDK. */
export type PaymentStart = { success: true } | { success: false; errorMessage: string };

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

async function process(request: PaymentRequest, attempt = 0, limit = MOST_RETRIES): Promise<PaymentStart> {
  const current = login;
  const failure: PaymentStart = {
    success: false,
    errorMessage: languagesJson.getValue('addCash', 'paymentInitFailMsg'),
  };
  for (let tried = attempt; ; tried++) {
    const isReady = await paymentSdk.isInitialised();
    // Whoever wanted to pay has signed out: the next user must not pay it.
    if (login !== current) return failure;
    if (isReady) {
      paymentSdk.process(JSON.stringify(request));
      return { success: true };
    }
    if (current.initiateRequest) void initiate(current.initiateRequest);
    else if (paymentSdk.isNull()) paymentSdk.createHyperServices();
    if (tried >= limit) return failure;
    await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY_MS));
  }
}

/** The way to the payment SDK. */
export const PaymentProvider = {
  preFetch: (request: PaymentRequest) => paymentSdk.preFetch(JSON.stringify(request)),
  createHyperServices: () => paymentSdk.createHyperServices(),
  isInitialised: () => paymentSdk.isInitialised(),
  initiate,
  process,
  /** When true, an open payment page has dealt with the back key. */
  onBackPressed: () => system === 'android' && !paymentSdk.isNull() && paymentSdk.onBackPressed(),
  /** The SDK must not know the user any longer. */
  terminate() {
    login = {};
    paymentSdk.terminate();
  },
};

atLogout(PaymentProvider.terminate);
