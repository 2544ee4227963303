import { NativeModules } from 'react-native';
import { type OneTapSignIn, OTHER_ERROR } from './oneTapSignIn.types';

/** An optional native module. Without it, one-tap sign-in is not offered. */
const nativeModule = (): OneTapSignIn | undefined => NativeModules.TruecallerAuthModule;

export const oneTapSignIn: OneTapSignIn = {
  initialize: async (config) => nativeModule()?.initialize(config),
  isUsable: async () => (await nativeModule()?.isUsable()) ?? false,
  authenticate: async () => (await nativeModule()?.authenticate()) ?? { error: OTHER_ERROR },
};
