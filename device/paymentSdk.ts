import { NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';
import type { PaymentSdk } from './paymentSdk.types';
import { system } from './system';

type HostModule = Omit<PaymentSdk, 'onEvent'> & NativeModule;

/** Absent from a build without the payment service: then nothing is ever ready, and payments say that they failed. */
const sdk: HostModule | undefined = NativeModules[system === 'ios' ? 'HyperSdkReact' : 'PaymentProvider'];

export const paymentSdk: PaymentSdk = {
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
