import type { OnUncaughtError } from './uncaughtErrors.types';

/** React Native's global error handler, for which it exports no type. */
interface ErrorUtils {
  getGlobalHandler(): (error: unknown, isFatal?: boolean) => void;
  setGlobalHandler(handler: (error: unknown, isFatal?: boolean) => void): void;
}

/** Calls the listener for every uncaught error, before React Native handles it as usual. */
export const onUncaughtError: OnUncaughtError = (listener) => {
  const { ErrorUtils: errors } = globalThis as unknown as { ErrorUtils?: ErrorUtils };
  const previousHandler = errors?.getGlobalHandler();
  errors?.setGlobalHandler((error, isFatal) => {
    listener(error, isFatal);
    previousHandler?.(error, isFatal);
  });
};
