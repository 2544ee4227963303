import { NativeModules } from 'react-native';
import type { OneTapSignIn } from './oneTapSignIn.types';

const nativeModule = (): OneTapSignIn | undefined => NativeModules.TruecallerAuthModule;

export const oneTapSignIn: OneTapSignIn = {
  initialize: async (config) => nativeModule()?.initialize(config),
  isUsable: async () => (await nativeModule()?.isUsable()) ?? false,
  authenticate: async () => (await nativeModule()?.authenticate()) ?? { error: 'ERROR_TYPE_NULL' },
};
