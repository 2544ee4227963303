import { NativeModules } from 'react-native';

interface FraudDetection {
  start(userId: string, sessionId: string, environment: string, isLogging: boolean): void;
}

/** The fraud-detection SDK, which recognises tampered phones. Does nothing in a build without its native module. */
export const fraudDetection: FraudDetection = {
  start: (...options) => (NativeModules.RNFDsdk as FraudDetection | undefined)?.start(...options),
};
