import { NativeEventEmitter, NativeModules } from 'react-native';
import { PUSH_EVENT, type PushMessages } from './pushMessages.types';

/** The host app's module; without it no message comes. */
const host = () => NativeModules.PushMessagesModule;

export const pushMessages: PushMessages = {
  getToken: async () => (await host()?.getToken()) ?? '',
  onMessage(listener) {
    if (!host()) return () => {};
    const subscription = new NativeEventEmitter(host()).addListener(PUSH_EVENT, listener as (data: unknown) => void);
    return () => subscription.remove();
  },
};
