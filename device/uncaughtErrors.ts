import type { OnUncaughtError } from './uncaughtErrors.types';

interface ErrorUtils {
  getGlobalHandler(): (error: unknown, isFatal?: boolean) => void;
  setGlobalHandler(handler: (error: unknown, isFatal?: boolean) => void): void;
}

export const onUncaughtError: OnUncaughtError = (listener) => {
  const { ErrorUtils: errors } = globalThis as unknown as { ErrorUtils?: ErrorUtils };
  const before = errors?.getGlobalHandler();
  errors?.setGlobalHandler((error, isFatal) => {
    listener(error, isFatal);
    before?.(error, isFatal);
  });
};
