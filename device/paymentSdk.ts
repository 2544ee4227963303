import { NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';
import { showPaymentPage } from './PaymentPage';
import { paymentPageSdk } from './paymentPageSdk';
import type { PaymentSdk } from './paymentSdk.types';
import { system } from './system';

type NativeSdk = Omit<PaymentSdk, 'onEvent' | 'showUrgentMessage'> & NativeModule;

/** Missing in builds without the payment service's SDK. */
const nativeSdk: NativeSdk | undefined = NativeModules[system === 'ios' ? 'HyperSdkReact' : 'PaymentProvider'];

const wrapNativeSdk = (sdk: NativeSdk): PaymentSdk => ({
  isNull: () => sdk.isNull(),
  createHyperServices: () => sdk.createHyperServices(),
  isInitialised: () => sdk.isInitialised(),
  initiate: (request) => sdk.initiate(request),
  process: (request) => sdk.process(request),
  preFetch: (request) => sdk.preFetch(request),
  onBackPressed: () => sdk.onBackPressed(),
  // The native SDK cannot show messages of the app.
  showUrgentMessage: () => {},
  terminate: () => sdk.terminate(),
  onEvent: (listener) => {
    const subscription = new NativeEventEmitter(sdk).addListener('HyperEvent', listener);
    return () => subscription.remove();
  },
});

/** Our server's payment page and its API. */
const SERVICE_URL = `${process.env.EXPO_PUBLIC_BASE_URL ?? ''}payment-sdk`;

/** Uses the payment service's native SDK or, without it, our server's payment page, as in browsers. */
export const paymentSdk: PaymentSdk = nativeSdk
  ? wrapNativeSdk(nativeSdk)
  : paymentPageSdk(SERVICE_URL, showPaymentPage(SERVICE_URL));
