import type { OnUncaughtError } from './uncaughtErrors.types';

/** React Native's global objects for uncaught errors, for which it exports no types. */
interface ErrorGlobals {
  ErrorUtils?: {
    getGlobalHandler(): (error: unknown, isFatal?: boolean) => void;
    setGlobalHandler(handler: (error: unknown, isFatal?: boolean) => void): void;
  };
  HermesInternal?: {
    enablePromiseRejectionTracker?(options: {
      allRejections: boolean;
      onUnhandled: (id: number, error: unknown) => void;
    }): void;
  };
}

const MAX_REPORT_MS = 2_000;

export const onUncaughtError: OnUncaughtError = (listener) => {
  const { ErrorUtils, HermesInternal } = globalThis as ErrorGlobals;
  const previousHandler = ErrorUtils?.getGlobalHandler();
  let isEnding = false;
  ErrorUtils?.setGlobalHandler((error, isFatal) => {
    // After a fatal error, timers and renders may fail many times until the app ends.
    if (isEnding) return;
    const reported = listener(error, isFatal);
    const handleAsUsual = () => previousHandler?.(error, isFatal);
    // In development, React Native doesn't end the app, but shows the error.
    if (!isFatal || __DEV__) return handleAsUsual();
    isEnding = true;
    const timeout = new Promise((resolve) => setTimeout(resolve, MAX_REPORT_MS));
    void Promise.race([reported, timeout]).finally(handleAsUsual);
  });
  // In development, React Native itself shows rejected promises, and there can only be one tracker.
  if (__DEV__) return;
  HermesInternal?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_id, error) => void listener(error),
  });
};
