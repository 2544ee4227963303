import { NativeModules } from 'react-native';

interface FraudDetection {
  start(userId: string, sessionId: string, environment: string, log: boolean): void;
}

/** Watches for tampered phones, where the host app brings it along. */
export const fraudDetection: FraudDetection = {
  start: (...session) => (NativeModules.RNFDsdk as FraudDetection | undefined)?.start(...session),
};
