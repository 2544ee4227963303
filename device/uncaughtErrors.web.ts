import type { OnUncaughtError } from './uncaughtErrors.types';

/** Calls the listener for every uncaught error and every rejected promise that nothing handles. */
export const onUncaughtError: OnUncaughtError = (listener) => {
  window.addEventListener('error', ({ error, message }) => listener(error ?? message));
  window.addEventListener('unhandledrejection', ({ reason }) => listener(reason));
};
