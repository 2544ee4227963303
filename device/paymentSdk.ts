import { NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';
import { showPaymentPage } from './PaymentPage';
import { pagePayments } from './pagePayments';
import type { PaymentSdk } from './paymentSdk.types';
import { system } from './system';

type HostModule = Omit<PaymentSdk, 'onEvent'> & NativeModule;

/** Absent from a build without the payment service. */
const sdk: HostModule | undefined = NativeModules[system === 'ios' ? 'HyperSdkReact' : 'PaymentProvider'];

const ofHost: PaymentSdk = {
  isNull: () => sdk?.isNull() ?? true,
  createHyperServices: () => sdk?.createHyperServices(),
  isInitialised: async () => (await sdk?.isInitialised()) ?? false,
  initiate: (request) => sdk?.initiate(request),
  process: (request) => sdk?.process(request),
  preFetch: (request) => sdk?.preFetch(request),
  onBackPressed: () => sdk?.onBackPressed() ?? false,
  callAway: () => {},
  terminate: () => sdk?.terminate(),
  onEvent: (listener) => {
    if (!sdk) return () => {};
    const subscription = new NativeEventEmitter(sdk).addListener('HyperEvent', listener);
    return () => subscription.remove();
  },
};

const SERVICE = `${process.env.EXPO_PUBLIC_BASE_URL ?? ''}payment-sdk`;

/** Without the host's module the server's own payment page takes its place, as in a browser. */
export const paymentSdk: PaymentSdk = sdk ? ofHost : { ...ofHost, ...pagePayments(SERVICE, showPaymentPage(SERVICE)) };
