import type { OnUncaughtError } from './uncaughtErrors.types';

export const onUncaughtError: OnUncaughtError = (listener) => {
  window.addEventListener('error', ({ error, message }) => listener(error ?? message));
  window.addEventListener('unhandledrejection', ({ reason }) => listener(reason));
};
