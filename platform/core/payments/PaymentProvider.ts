import { paymentSdk } from '@/device/paymentSdk';
import { system } from '@/device/system';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { atLogout } from '../session/atLogout';
import { wait } from '../utils/wait';

// Access to the payment SDK: `preFetch` loads its files at launch, `createHyperServices` creates it, `initiate` starts
// it for a user, `process` sends a payment, `terminate` makes it forget the user.

export interface PaymentRequest {
  requestId: string;
  service: 'in.juspay.hyperapi';
  payload: { action?: string; [field: string]: unknown };
}

/** Whether a payment has reached the SDK. Its result arrives later, as an event of the SDK. */
type PaymentStart = { success: true } | { success: false; errorMessage: string };

const RETRY_DELAY_MS = 1_000;
const MAX_RETRIES = 5;

/** Replaced at logout, so that pending calls notice it. The request is repeated until the SDK is ready. */
let login: { initiateRequest?: PaymentRequest } = {};

async function initiate(request: PaymentRequest) {
  const ownLogin = login;
  ownLogin.initiateRequest ??= request;
  if (paymentSdk.isNull()) paymentSdk.createHyperServices();
  const isReady = await paymentSdk.isInitialised();
  if (!isReady && login === ownLogin) paymentSdk.initiate(JSON.stringify(request));
}

/** Restarts the SDK until it is ready. Returns false if that takes too long or the user signs out meanwhile. */
async function waitUntilReady(): Promise<boolean> {
  const ownLogin = login;
  for (let retries = 0; ; retries++) {
    const isReady = await paymentSdk.isInitialised();
    // Another user may have signed in, who must not pay for this.
    if (login !== ownLogin) return false;
    if (isReady) return true;
    if (ownLogin.initiateRequest) void initiate(ownLogin.initiateRequest);
    else if (paymentSdk.isNull()) paymentSdk.createHyperServices();
    if (retries >= MAX_RETRIES) return false;
    await wait(RETRY_DELAY_MS);
  }
}

async function process(request: PaymentRequest): Promise<PaymentStart> {
  if (!(await waitUntilReady())) {
    return { success: false, errorMessage: languagesJson.getValue('addCash', 'paymentInitFailMsg') };
  }
  paymentSdk.process(JSON.stringify(request));
  return { success: true };
}

export const PaymentProvider = {
  preFetch: (request: PaymentRequest) => paymentSdk.preFetch(JSON.stringify(request)),
  createHyperServices: () => paymentSdk.createHyperServices(),
  isInitialised: () => paymentSdk.isInitialised(),
  initiate,
  waitUntilReady,
  process,
  /** Returns true if an open payment page has handled the back key. */
  onBackPressed: () => system === 'android' && !paymentSdk.isNull() && paymentSdk.onBackPressed(),
  /** Shows a message over an open payment page, such as that a match has begun. Its button closes the page. */
  showUrgentMessage: (message: string, buttonLabel: string) => paymentSdk.showUrgentMessage(message, buttonLabel),
  terminate() {
    login = {};
    paymentSdk.terminate();
  },
};

atLogout(PaymentProvider.terminate);
