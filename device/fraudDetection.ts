import { NativeModules } from 'react-native';

interface FraudDetection {
  start(userId: string, sessionId: string, environment: string, log: boolean): void;
}

/** Detects tampered phones, if the host app provides the module. */
export const fraudDetection: FraudDetection = {
  start: (...session) => (NativeModules.RNFDsdk as FraudDetection | undefined)?.start(...session),
};
