import { NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';
import { showPaymentPage } from './PaymentPage';
import { paymentPageSdk } from './paymentPageSdk';
import type { PaymentSdk } from './paymentSdk.types';
import { system } from './system';

type HostModule = Omit<PaymentSdk, 'onEvent' | 'showUrgentMessage'> & NativeModule;

/** Missing in builds without the payment service. */
const sdk: HostModule | undefined = NativeModules[system === 'ios' ? 'HyperSdkReact' : 'PaymentProvider'];

const fromNativeModule = (host: HostModule): PaymentSdk => ({
  isNull: () => host.isNull(),
  createHyperServices: () => host.createHyperServices(),
  isInitialised: () => host.isInitialised(),
  initiate: (request) => host.initiate(request),
  process: (request) => host.process(request),
  preFetch: (request) => host.preFetch(request),
  onBackPressed: () => host.onBackPressed(),
  showUrgentMessage: () => {},
  terminate: () => host.terminate(),
  onEvent: (listener) => {
    const subscription = new NativeEventEmitter(host).addListener('HyperEvent', listener);
    return () => subscription.remove();
  },
});

const SERVICE = `${process.env.EXPO_PUBLIC_BASE_URL ?? ''}payment-sdk`;

/** Without the host app's module, the server's own payment page is used, as in a browser. */
export const paymentSdk: PaymentSdk = sdk ? fromNativeModule(sdk) : paymentPageSdk(SERVICE, showPaymentPage(SERVICE));
