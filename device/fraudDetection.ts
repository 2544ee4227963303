import { NativeModules } from 'react-native';

interface FraudDetection {
  /** `isLogging` makes the SDK write debug logs. */
  start(userId: string, sessionId: string, environment: 'prod' | 'dev', isLogging: boolean): void;
}

/** The fraud-detection SDK, which recognises tampered phones. Does nothing in a build without its native module. */
export const fraudDetection: FraudDetection = {
  start: (...options) => (NativeModules.RNFDsdk as FraudDetection | undefined)?.start(...options),
};
